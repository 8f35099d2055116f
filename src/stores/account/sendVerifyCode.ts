import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { OrvikScope, SmsSendResult } from '@/model/api';
import { AuthApi } from '@/net/services';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { RegularUtil } from '@/shell/settings/RegularUtil';
import { cipherSettings } from '@/utils/appProfile';
import { numberIs } from '@/utils/values';
import { smsToken } from './cipher';

/** What the driver is told for the platform's answer; other codes say nothing. */
const tell: Record<SmsSendResult['code'], () => void> = {
  0: () => Toast.success(t('appDriverHint:toast.payManager83' /* 验证码发送成功 */)),
  1: () => Toast.fail(t('appDriverHint:toast.sms_row38' /* 发送短信太频繁，请稍后再尝试 */)),
  2: () => Toast.fail(t('appDriverHint:toast.sms_row41' /* 当日短信验证码发送已达上限，请明日再试 */)),
};

/**
 * Asks for an SMS code, and says whether it was sent. Only then the form's countdown starts, so that after a network
 * failure the driver can try again at once.
 */
export async function sendVerifyCode(phone: string, scope: OrvikScope) {
  if (!RegularUtil.verifyTip(phone, 'mobileNo')) return false;
  let isSent = false;
  await new RequestRunner().run(() => ({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: async () => {
      const verifyCode = await smsToken(cipherSettings.smsMarker, phone);
      return AuthApi.getVerifyCodeService().sendVerifyCode({ scope, mobileNumber: phone, verifyCode });
    },
    dealResponse: (result) => {
      isSent = numberIs(result?.code, 0);
      tell[result?.code]?.();
    },
  }));
  return isSent;
}
