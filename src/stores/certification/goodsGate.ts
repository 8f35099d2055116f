import { when } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { requireLogin } from '@/shell/helpers/requireLogin';
import { ModalEnum, showPageModal } from '@/shell/modals/PemoModal';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore, ShipownerAuthStore } from './certification';

const LONGEST_WAIT = 10_000;

const isKnown = () => AuthStateStore.isKnown;

/** Ends when the user's own certification has loaded, or after `LONGEST_WAIT`. Fails if he has logged out meanwhile. */
export const certificationKnown = () => session.during(when(isKnown, { timeout: LONGEST_WAIT }).catch(() => {}));

/**
 * The gate before the page of published goods. True when it has stopped the driver, and shown him what he lacks.
 * It waits for a certification that is still on its way, so that nobody is asked for papers that he has handed in.
 */
export async function dealUnLogin() {
  if (!requireLogin()) return true;
  if (!isKnown() && !(await awaitCertification())) return true;
  const { isAuthed, isCanSeeFindGoods } = AuthStateStore;
  if (settings.UnauthorizedDriverScramble ? isCanSeeFindGoods : isAuthed) return false;
  // The account may become a ship owner's only some time after the papers for that were submitted.
  if (isCanSeeFindGoods || ShipownerAuthStore.isUnderWay) handleAuthIng();
  else handleAuth();
  return true;
}

/** Whether the user's certification has loaded. If not, asks for it once more. Fails if he has logged out meanwhile. */
export async function learnCertification() {
  if (isKnown()) return true;
  RecordLoader.retryMissing();
  // Waits for one more try only, because the next ones come too late. Until the user record has loaded, it is not known
  // whether to try a driver's or a ship owner's certification.
  const nextTry = session.isLoaded ? session.during(AuthStateStore.ownCertification.load()) : certificationKnown();
  await Promise.race([certificationKnown(), nextTry]);
  return isKnown();
}

/** False if it has not loaded, or if the driver has logged out meanwhile. */
async function awaitCertification() {
  const loading = Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */));
  const hasCome = await learnCertification().catch(() => undefined);
  loading.hide();
  if (hasCome === false) Toast.fail(t('labels.certificationNotKnown' /* 网络不佳，暂时无法确认认证状态，请稍后重试 */));
  return Boolean(hasCome);
}

const handleAuth = () =>
  showPageModal({
    title: t('ReceiptPage.FindGoodsPage.row189' /* 提示 */),
    content: t('ReceiptPage.FindGoodsPage.row190' /* 需提交认证材料，待认证通过后方可进行承运业务等相… */),
    submitText: t('ReceiptPage.FindGoodsPage.row191' /* 去认证 */),
    onSubmit: () => Actions.goTo(AuthStateStore.isDriverRole ? 'DriverCertification' : 'ShipownerAuth'),
  });

const handleAuthIng = () =>
  showPageModal({
    type: ModalEnum.Alert,
    title: t('ReceiptPage.FindGoodsPage.row189' /* 提示 */),
    content: t('ReceiptPage.FindGoodsPage.row208' /* 待认证通过后方可进行承运业务等相关操作 */),
    submitText: t('ReceiptPage.FindGoodsPage.row209' /* 知道了 */),
  });
