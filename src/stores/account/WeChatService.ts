import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { Id } from '@/model/api';
import type { HubMessage } from '@/net/HubConnector';
import { BillReview } from '@/net/services';
import { weChat } from '@/platform/weChat';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { showGrabbed } from '@/stores/grab/grabResult';
import { ChannelConfig } from '@/utils/appProfile';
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
  /** Once, at the start: a payment may end long after the page that began it has gone. */
  initWeChat() {
    const { wx_app_id, wxUniversalLink } = ChannelConfig;
    if (wx_app_id) inBackground(weChat.registerApp(wx_app_id, wxUniversalLink), () => {});
    weChat.onAnswer((answer) => {
      if (answer.type !== 'WXLaunchMiniProgramReq.Resp') return;
      const { aggregationPay_Id, paySource } = resultOf(answer.extraData);
      confirmPayment(aggregationPay_Id, paySource === 'AppGrabOrders');
    });
  },

  /** The hub tells of a payment too, also when the driver does not come back by WeChat's button. */
  receivePayResult({ code, msg, data }: HubMessage) {
    if (code === PAID) confirmPayment(data, msg === 'Scramble');
    else if (msg === 'PayBack') AppEventEmitter.emit('PerformTasks');
  },

  /** Opens the page on which a grab, or else a waybill's fee, is paid. */
  openWechat(isGrab: boolean, data: object) {
    if (LoginStore.isDriverTeam)
      return Toast.fail(
        t('appDriverHint:toast.GrabOrderSurePage_row253' /* 车队长无法登录小程序，请选择非付费项或转单司机开… */),
      );
    const path = `${isGrab ? pages.grab : pages.task}?data=${encodeURIComponent(JSON.stringify({ ...data, isApp: true }))}`;
    const program = { userName: ChannelConfig.wx_original_id, miniProgramType: RELEASED_VERSION, path };
    checkWx(() =>
      weChat
        .launchMiniProgram(program)
        .catch(() => Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */))),
    );
  },
};

/** It comes as a record or as JSON text, and not at all when the driver has not paid. */
function resultOf(extraData: unknown): PaymentResult {
  try {
    return (typeof extraData === 'string' ? JSON.parse(extraData) : extraData) ?? {};
  } catch {
    return {};
  }
}

/** WeChat and the hub both tell of a payment. The second waits for what the first finds out. */
let inquiry: Promise<void> = Promise.resolve();
let confirmed = '';

/** Whether the money has come only the platform knows. */
function confirmPayment(paymentId: unknown, isGrab: boolean) {
  if (!isId(paymentId)) return;
  const ask = async () => {
    if (String(paymentId) === confirmed) return;
    const request = BillReview.getAggregationPayService().refreshOrder(paymentId);
    const { transactionStatus, transactionStatusDescription } = await session.during(request);
    if (transactionStatus !== 'success') return Toast.fail(transactionStatusDescription);
    confirmed = String(paymentId);
    if (isGrab) showGrabbed();
    else AppEventEmitter.emit('PerformTasks');
  };
  inquiry = inquiry.then(ask, ask);
  inBackground(inquiry, () => {});
}

const isId = (value: unknown): value is Id => Boolean(value) && ['string', 'number'].includes(typeof value);
