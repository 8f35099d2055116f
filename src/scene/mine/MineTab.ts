import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { Images } from '@/shell/base/Images';
import { watchForReload } from '@/shell/base/reloads';
import { session } from '@/shell/base/session';
import { requireLogin } from '@/shell/helpers/requireLogin';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { AdvertisementStore } from '@/shell/settings/AdvertisementStore';
import { AppInfoStore } from '@/shell/settings/AppInfoStore';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { requiringLogin } from '@/stores/certification/openCertification';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { OilCardStore } from '@/stores/oil/OilCardStore';
import { clickOilCard } from '@/stores/oil/oilTile';
import { PayStore } from '@/stores/wallet/PayStore';
import { jump2BindBank, jump2MyBank } from '@/stores/wallet/steps';
import { captioned } from '@/utils/values';
import { callDialog } from './callDialog';
import { getMineItemData } from './mineRows';
import { payPasswordMenu } from './payPasswordMenu';
import { takeOpenings } from './walletOpening';

export interface MineTile {
  kind: 'oilCard' | 'claimOilCard' | 'bankCard' | 'rescue' | 'service';
  label: string;
  onPress: () => void;
}

const PULL_TIME = 2000;

/** What the My tab shows and does, in both templates. */
export class MineTab {
  constructor(private readonly page: Pick<BasePage, 'isVisible' | 'showModal' | 'hideModal'>) {}

  /** The lines beside the head picture; an empty one is left out. */
  get profile() {
    if (!session.isOpen)
      return {
        name: t('mine.loginAndRegister' /* 请登录/注册 */),
        account: t('mine.noLoginTips' /* 登录享受更多功能 */),
      };
    const { score, orgName } = LoginStore.userInfo;
    const isRated = AuthStateStore.isAuthed && settings.isOpenCreditRating;
    return {
      name: AuthStateStore.getRoleName() || (AuthStateStore.isKnown ? t('mine.noAuth' /* 未认证 */) : ''),
      score: isRated ? captioned(t('mine.creditScore' /* 信誉分 */), score) : '',
      account: LoginStore.mobile,
      orgName: orgName === '/' ? '' : orgName,
    };
  }

  get tiles() {
    const hasOilCard = Boolean(OilCardStore.myOilCard.cardNum);
    const tiles: (MineTile | false)[] = [
      settings.isOpenOilCard && {
        kind: hasOilCard ? 'oilCard' : 'claimOilCard',
        label: t(hasOilCard ? 'mine.oilCardCenter' /* 油卡中心 */ : 'labels.getFuelCard' /* 领取油卡 */),
        onPress: clickOilCard,
      },
      settings.isOpenWallet && { kind: 'bankCard', label: t('mine.myBank' /* 我的银行卡 */), onPress: jump2MyBank },
      { kind: 'rescue', label: t('mine.rescuePhone' /* 救援电话 */), onPress: this.showCallModal },
      { kind: 'service', label: t('mine.cus_90' /* 客服中心 */), onPress: clickCustomerService },
    ];
    return tiles.filter((tile) => tile !== false);
  }

  get banners() {
    return AdvertisementStore.bannerList.filter(({ imgId }) => imgId);
  }

  get rows() {
    const rows = getMineItemData(() => this.page.showModal(payPasswordMenu(this.page.hideModal)));
    return rows.map((row) => ({ ...row, leftIcon: Images.mine[row.kind] }));
  }

  /** Called once the page has been drawn. Gives the functions that end what it has started. */
  start() {
    refreshData();
    return [watchForReload(this.page, ['foreground'], refreshData), takeOpenings(this.page)];
  }

  /** The refresh indicator is shown for a fixed time, however long the requests take. */
  readonly pull = async () => {
    if (!session.isOpen) return;
    AuthStateStore.getAuthInfo();
    refreshData();
    await session.wait(PULL_TIME);
  };

  readonly clickSetting = () => (session.isOpen ? openDriversSettings() : Actions.push('SetScreen'));

  readonly handleHead = () => {
    if (!requireLogin()) return;
    this.page.showModal({
      type: ModalEnum.CameraAndAlbum,
      onSubmit: ({ path, filename }) => inBackground(LoginStore.uploadHead(path, filename), () => {}),
    });
  };

  readonly showBindBankPop = () =>
    this.page.showModal({
      hideTitle: true,
      height: 120,
      content: t('mine.pleaseFinishBindCard' /* 请完成绑卡 */),
      submitText: t('mine.goBindCard' /* 去绑卡 */),
      cancelText: t('mine.iKnow' /* 知道了 */),
      onSubmit: jump2BindBank,
    });

  private readonly showCallModal = () =>
    this.page.showModal(callDialog(t('mine.rescuePhone' /* 救援电话 */), AppInfoStore.getRescueTel()));
}

/** Both stores ask only for a certified user. */
function refreshData() {
  void PayStore.getHasWallet();
  OilCardStore.refreshOilCard();
}

/** Loads how far the driver's application to lead a fleet has got, because the settings page shows it. */
const openDriversSettings = requiringLogin(async () => {
  await CarTeamStore.selectCarTeamStatus();
  return () => Actions.push('SetScreen');
});

function clickCustomerService() {
  if (!requireLogin()) return;
  if (AuthStateStore.isNotAudited)
    AuthStateStore.sayNotCertified('appDriverHint:toast.authNotPass' /* 您还没有完成认证哦～ */);
  else Actions.push('CustomerServiceCenter');
}
