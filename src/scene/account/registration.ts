import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { PromoterInfo } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Push } from '@/platform/push';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { RegularUtil } from '@/shell/settings/RegularUtil';
import { encrypted } from '@/stores/account/cipher';
import { LoginStore } from '@/stores/account/LoginStore';
import { PromoterStore } from '@/stores/account/PromoterStore';

interface Registration {
  phone: string;
  checkcode: string;
  pwd: string;
  /** A promoter's code. */
  recommendCode: string;
  /** The phone of the driver who invited. */
  shareDriverMobileNo: string;
}

export const registration = new RequestRunner();

export function registerAccount(form: Registration, onDone: () => void) {
  const { phone, checkcode, pwd, recommendCode, shareDriverMobileNo } = form;
  void registration.run(() => ({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: async () =>
      AuthApi.getAccountService().registerAccount({
        accountName: phone,
        smsCode: checkcode,
        password: await encrypted(pwd),
        scope: 'driverRegister',
        isDriver: '1',
        code: PromoterStore.open ? recommendCode : '',
        shareDriverMobileNo,
      }),
    dealResponse: () => {
      Push.setAlias(phone);
      Toast.success(t('appDriverHint:toast.registerSuccess' /* 注册成功 */));
      LoginStore.setMobile(phone);
      onDone();
    },
  }));
}

/** `tell` gets the promoter whose code this is, or an empty record if there is none. */
export function ValidatePromoterCodeAndRetrunInfos(code: string, tell: (promoter: Partial<PromoterInfo>) => void) {
  if (!RegularUtil.verifyTip(code, 'recommendCode')) return;
  void new RequestRunner().run(() => ({
    requestPromise: () => AuthApi.getPromoterService().validatePromoterCodeAndRetrunInfos(code),
    dealResponse: (promoters) => tell(promoters?.[0] ?? {}),
  }));
}
