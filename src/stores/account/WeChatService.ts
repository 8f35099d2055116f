import { Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import { BillReview } from '../../net/services';
import { weChat } from '../../platform/weChat';
import { Actions } from '../../shell/base/Actions';
import { inBackground } from '../../shell/base/background';
import { AppEventEmitter } from '../../shell/base/events';
import { session } from '../../shell/base/session';
import { ChannelConfig } from '../../utils/appProfile';
import { LoginStore } from './LoginStore';
import { checkWx, weChatLogin } from './weChatSignIn';

const RELEASED_VERSION = 0;

const pages = {
  grab: '/subpackage/pages/grab_order_sure/index',
  task: '/subpackage/pages/task_details/index',
};

interface PaymentResult {
  paySource?: string;
  aggregationPay_Id?: string;
}

/** Logging in with WeChat, and paying in the platform's mini program. */
export const WeChatService = {
  checkWx,
  weChatLogin,

  /** Once, at the start: a payment may end long after the page that began it has gone. */
  initWeChat() {
    const { wx_app_id, wxUniversalLink } = ChannelConfig;
    if (wx_app_id) inBackground(weChat.registerApp(wx_app_id, wxUniversalLink), () => {});
    weChat.onAnswer((answer) => {
      if (answer.type === 'WXLaunchMiniProgramReq.Resp') confirmPayment(resultOf(answer.extraData));
    });
  },

  /** Opens the page on which a grab, or else a waybill's fee, is paid. */
  openWechat(isGrab: boolean, data: object) {
    if (LoginStore.isDriverTeam) return Toast.plain(t('appDriverHint:toast.GrabOrderSurePage_row253'));
    const path = `${isGrab ? pages.grab : pages.task}?data=${encodeURIComponent(JSON.stringify({ ...data, isApp: true }))}`;
    const program = { userName: ChannelConfig.wx_original_id, miniProgramType: RELEASED_VERSION, path };
    checkWx(() => weChat.launchMiniProgram(program).catch(() => Toast.fail(t('appDriverHint:toast.goWrong'))));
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

/** Whether the money has come only the platform knows. */
function confirmPayment({ paySource, aggregationPay_Id }: PaymentResult) {
  if (!aggregationPay_Id) return;
  const request = BillReview.getAggregationPayService().refreshOrder(aggregationPay_Id);
  inBackground(session.during(request), ({ transactionStatus, transactionStatusDescription }) => {
    if (transactionStatus !== 'success') return Toast.plain(transactionStatusDescription);
    if (paySource !== 'AppGrabOrders') return AppEventEmitter.emit('PerformTasks');
    AppEventEmitter.emit('refreshDriver');
    Toast.info(t('appDriverHint:toast.successfulOrderGrabbing'));
    // The hub may have told of the same payment first.
    if (Actions.currentScene !== 'FindGoodsResultPage') Actions.push('FindGoodsResultPage', { grabOrdersResult: true });
  });
}
