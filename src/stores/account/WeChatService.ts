import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { Id, ScrambleOrder } from '@/model/api';
import type { HubMessage } from '@/net/HubConnector';
import { BillReview } from '@/net/services';
import { weChat } from '@/platform/weChat';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { type Payment, paidGrabs } from '@/stores/grab/paidGrabs';
import { awaitPush, hearOfSuccess } from '@/stores/grab/pushedResult';
import { ChannelConfig } from '@/utils/appProfile';
import { numberIs } from '@/utils/values';
import { LoginStore } from './LoginStore';
import { checkWx } from './weChatSignIn';

const RELEASED_VERSION = 0;
const PAID = 1;

const pages = {
  grab: '/subpackage/pages/grab_order_sure/index',
  task: '/subpackage/pages/task_details/index',
};

interface PaymentResult {
  paySource?: string;
  aggregationPay_Id?: Id;
}

/** Paying in the platform's mini program. */
export const WeChatService = {
  /** Called once, at the start of the client: a payment may end long after the page that began it has closed. */
  initWeChat() {
    const { wx_app_id, wxUniversalLink } = ChannelConfig;
    if (wx_app_id) inBackground(weChat.registerApp(wx_app_id, wxUniversalLink), () => {});
    weChat.onAnswer((answer) => {
      if (answer.type !== 'WXLaunchMiniProgramReq.Resp') return;
      const { aggregationPay_Id, paySource } = resultOf(answer.extraData);
      if (isId(aggregationPay_Id)) confirmPayment(aggregationPay_Id, paySource === 'AppGrabOrders', openedFor);
      // The driver may have paid all the same, and closed the mini program by its own button.
      else void paidGrabs.lookForAll();
    });
  },

  /** A push tells of a payment, too, even if the driver does not come back by WeChat's button. */
  receivePayResult({ code, msg, data }: HubMessage) {
    if (numberIs(code, PAID) && isId(data)) confirmPayment(data, msg === 'Scramble');
    else if (msg === 'PayBack') AppEventEmitter.emit('PerformTasks');
  },

  /** Opens the page on which a grab, or else a waybill's fee, is paid. */
  openWechat(isGrab: boolean, data: { orderItem?: ScrambleOrder; [field: string]: unknown }) {
    if (LoginStore.isDriverTeam)
      return Toast.fail(
        t('appDriverHint:toast.GrabOrderSurePage_row253' /* 车队长无法登录小程序，请选择非付费项或转单司机开… */),
      );
    const path = `${isGrab ? pages.grab : pages.task}?data=${encodeURIComponent(JSON.stringify({ ...data, isApp: true }))}`;
    const program = { userName: ChannelConfig.wx_original_id, miniProgramType: RELEASED_VERSION, path };
    checkWx(() => {
      // The next result that is pushed is not about any earlier grab.
      if (isGrab) awaitPush(undefined);
      else reloadOnReturn();
      const payment = data.orderItem && paidGrabs.begin(data.orderItem);
      openedFor = payment;
      weChat.launchMiniProgram(program).catch(() => {
        paidGrabs.end(payment);
        Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
      });
    });
  },
};

/**
 * Reloads the waybill when the driver comes back. If he has not pressed WeChat's button and no push has come, it would
 * otherwise go on asking for the fee.
 */
function reloadOnReturn() {
  const back = AppEventEmitter.addListener('return', () => {
    back.remove();
    AppEventEmitter.emit('PerformTasks');
  });
}

/** The result of a payment comes as a record or as JSON text, and not at all when the driver has not paid. */
function resultOf(extraData: unknown): PaymentResult {
  try {
    return (typeof extraData === 'string' ? JSON.parse(extraData) : extraData) ?? {};
  } catch {
    return {};
  }
}

/** The grab for which WeChat was opened last; nothing when that was for a waybill's fee. */
let openedFor: Payment | undefined;

/** WeChat and a push may both report a payment. The second report waits until the first has been checked. */
let inquiry: Promise<void> = Promise.resolve();
let confirmed = '';

/** Only the platform knows whether the money has come. It is asked until it has answered. */
function confirmPayment(paymentId: Id, isGrab: boolean, grab?: Payment) {
  const id = String(paymentId);
  const heardAt = Date.now();
  const loader = new RecordLoader(
    () => BillReview.getAggregationPayService().refreshOrder(paymentId),
    ({ transactionStatus, transactionStatusDescription }) => {
      if (id === confirmed) return;
      if (transactionStatus !== 'success') {
        if (transactionStatus === 'fail' || transactionStatus === 'refund') paidGrabs.end(grab);
        return Toast.fail(transactionStatusDescription);
      }
      confirmed = id;
      if (!isGrab) {
        // Said here because the waybill may fail to reload. It names the fee: the driver may be paying for fuel by now.
        Toast.success(t('labels.waybillFeePaid' /* 运单费用支付成功 */));
        AppEventEmitter.emit('PerformTasks');
      } else if (!paidGrabs.succeed(grab)) hearOfSuccess(heardAt);
    },
    { isUsable: Boolean, triesAgain: () => id !== confirmed },
  );
  const ask = async () => {
    if (id !== confirmed) await loader.load();
  };
  inquiry = inquiry.then(ask, ask);
  inBackground(inquiry, () => {});
}

const isId = (value: unknown): value is Id => Boolean(value) && ['string', 'number'].includes(typeof value);
