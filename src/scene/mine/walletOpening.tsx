import { reaction } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { InfoRows } from '@/components/InfoRows';
import { t } from '@/i18n/I18nManager';
import type { AuditState } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { Regular } from '@/shell/settings/Regular';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { openWallet } from '@/stores/wallet/openWallet';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { maskedIdNo } from '@/utils/masks';

type Host = Pick<BasePage, 'isVisible' | 'showModal'>;

/** At two channels the My tab opens the wallet: once for each step that asks for it, as soon as the tab is seen. */
export const takeOpenings = (page: Host) =>
  reaction(
    () => PayCenterStore.isOpeningAsked && page.isVisible,
    (isDue) => {
      if (!isDue) return;
      PayCenterStore.setOpeningAsked(false);
      void runnerOf('walletOpening').run(() => offerOpening(page));
    },
    { fireImmediately: true },
  );

/** A driver who has applied to lead a fleet can open his wallet only after the decision on that. */
const offerOpening = (page: Host): RequestPair<AuditState> => ({
  loading: t('appDriverHint:toast.loading' /* 加载中··· */),
  requestPromise: async () => (settings.isOpenAuthTruckTeamWay ? CarTeamStore.selectCarTeamStatus() : 'none'),
  isWanted: () => page.isVisible,
  dealResponse(leaderState) {
    const form = PayCenterStore.channel?.form;
    if (leaderState === 'auditing') {
      const texts = {
        title: t('mine.tips' /* 提示 */),
        content: t('mine.carTeamAuthing' /* 车队长认证中 */),
        submitText: t('mine.iKnow' /* 知道了 */),
      };
      page.showModal({ type: ModalEnum.Alert, ...texts });
    } else if (form) Actions.push(form);
    else confirmHolder(page);
  },
});

function confirmHolder(page: Host) {
  const holder = { customerName: AuthStateStore.getRoleName(), certificateNo: AuthStateStore.getRoleIDNo() };
  const rows = [
    { title: t('mine.fullName' /* 姓名 */), value: holder.customerName },
    { title: t('mine.idCardNumber' /* 身份证号码 */), value: maskedIdNo(holder.certificateNo) },
  ];
  const request = () => {
    if (!Regular.ID(holder.certificateNo)) return undefined;
    if (!Regular.name(holder.customerName))
      return void Toast.fail(t('labels.holderNameRefused' /* 认证的姓名无法用于开户，请联系客服 */));
    return openWallet(holder, () => Toast.success(t('appDriverHint:toast.openAccountSucess' /* 开户成功！ */)));
  };
  page.showModal({
    title: t('mine.pleaseInputOpenAccountInfo' /* 请输入开户信息 */),
    content: <InfoRows rows={rows} />,
    modalContentStyle: { alignItems: 'stretch' },
    onSubmit: () => void runnerOf('walletOpening').run(request),
  });
}
