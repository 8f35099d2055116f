import { reaction } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import { Actions } from '../../shell/base/Actions';
import type { BasePage } from '../../shell/base/BasePage';
import { RequestRunner } from '../../shell/base/RequestRunner';
import { ModalEnum } from '../../shell/modals/PemoModal';
import { LocationInit } from '../../shell/settings/LocationInit';
import { Regular } from '../../shell/settings/Regular';
import { AuthStateStore } from '../../stores/certification/certification';
import { CarTeamStore } from '../../stores/fleet/CarTeamStore';
import { openWallet } from '../../stores/wallet/bankLogic';
import { PayCenterStore } from '../../stores/wallet/PayCenterStore';
import { InfoRows } from '../InfoRows';

type Host = Pick<BasePage, 'isSeen' | 'showModal'>;

const runner = new RequestRunner();

/**
 * Two channels leave the opening of a wallet to the My tab. It takes each such request once, as soon as it is seen:
 * `this.whenGone(takeOpenings(this))`.
 */
export const takeOpenings = (page: Host) =>
  reaction(
    () => PayCenterStore.isOpeningAsked && page.isSeen,
    (isDue) => isDue && void offerOpening(page),
    { fireImmediately: true },
  );

async function offerOpening(page: Host) {
  PayCenterStore.setOpeningAsked(false);
  if (runner.isRunning) return;
  const leaderState = LocationInit.fields.isOpenAuthTruckTeamWay && (await CarTeamStore.selectCarTeamStatus());
  const { channel } = PayCenterStore;
  if (!channel || !page.isSeen) return;
  if (leaderState === 'auditing') {
    const texts = { title: t('mine.tips'), content: t('mine.carTeamAuthing'), submitText: t('mine.iKnow') };
    page.showModal({ type: ModalEnum.Alert, ...texts });
  } else if (channel.form) Actions.push(channel.form);
  else confirmHolder(page);
}

function confirmHolder(page: Host) {
  const holder = { customerName: AuthStateStore.getRoleName(), certificateNo: AuthStateStore.getRoleIDNo() };
  const rows = [
    { title: t('mine.fullName'), value: holder.customerName },
    { title: t('mine.idCardNumber'), value: holder.certificateNo },
  ];
  const request = () => {
    if (!Regular.ID(holder.certificateNo)) return undefined;
    if (!Regular.name(holder.customerName)) return void Toast.fail(t('labels.holderNameRefused'));
    return openWallet(holder, () => Toast.success(t('appDriverHint:toast.openAccountSucess')));
  };
  page.showModal({
    title: t('mine.pleaseInputOpenAccountInfo'),
    content: <InfoRows rows={rows} />,
    modalContentStyle: { alignItems: 'stretch' },
    onSubmit: () => void runner.run(request),
  });
}
