/** The actions of those rows of the My tab that belong to no other feature. */

import { Toast } from 'orvik-app-basic-module';
import { I18nManager, type LanguageInfo, t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { nativeShell } from '@/platform/nativeShell';
import { openAddress } from '@/platform/openAddress';
import { ModalEnum, showPageModal } from '@/shell/modals/PemoModal';
import { getAppSetting } from '@/shell/settings/appSettings';
import { LocationInit } from '@/shell/settings/LocationInit';
import { UpdateStore } from '@/shell/settings/UpdateStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { requiringLogin } from '@/stores/certification/openCertification';
import { numberIs } from '@/utils/values';

export function changeLan() {
  const { languages } = I18nManager;
  if (languages.length < 2) return;
  const named = (code: string) => languages.find(({ name }) => name?.toLowerCase().split(/[-_]/)[0] === code);
  const chinese = named('zh') ?? languages.find((language) => language !== named('en'));
  const english = named('en') ?? languages.find((language) => language !== chinese);
  showPageModal({
    type: ModalEnum.Common,
    title: t('mine.use_289_1' /* 语言 */),
    content: t('mine.use_289_2' /* 请切换到你想要的语言，切换后需要重启APP！ */),
    buttons: [
      { text: t('mine.use_290' /* 中文 */), onClick: () => void choose(chinese) },
      { text: t('mine.use_288' /* 英文 */), onClick: () => void choose(english) },
      { text: t('mine.use_292' /* 取消 */), isCancel: true },
    ],
  });
}

/** The texts are read when the client starts, so a new language starts it again. */
async function choose(language: LanguageInfo | undefined) {
  if (language && (await I18nManager.changeLan(language))) nativeShell.restart();
  else Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
}

/** Drivers confirm their real name to the tax platform on a page in WeChat. */
export const clickRealName = requiringLogin(async () => {
  const reply = await AuthApi.getHangXinDriverService().getRealNameUrl(AuthStateStore.getRoleIDNo());
  return async () => {
    if (!numberIs(reply?.status, 1)) Toast.fail(reply?.msg || t('appDriverHint:toast.getError' /* 获取失败 */));
    else if (!(await openAddress(reply.url ?? ''))) Toast.fail(t('appDriverHint:toast.installWX' /* 请先安装微信 */));
  };
});

export function checkUpdate() {
  UpdateStore.checkUpdate(true);
  void LocationInit.getSetting();
  getAppSetting();
  AuthStateStore.getAuthInfo();
}
