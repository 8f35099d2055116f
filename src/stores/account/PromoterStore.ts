import { action, observable } from 'mobx';
import { AuthApi, ShopApi } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import { session } from '@/shell/base/session';

/** What the platform wants to know, at a registration, of who brought the driver to it. */
class PromoterSettings {
  /** Promoters hand out codes. */
  @observable accessor open = false;
  /** Drivers invite each other. */
  @observable accessor isShowInvitationCode = false;
  /** The phone in the link that a newcomer has followed. He may look around before he registers. */
  invitation = '';

  getPromoterSetting() {
    inBackground(
      AuthApi.getPromoterService().getPromoterSetting(),
      action((isOn) => {
        this.open = Boolean(isOn);
      }),
    );
  }

  validMallSet() {
    inBackground(
      ShopApi.getActivityService().validMallSet(),
      action((isOn) => {
        this.isShowInvitationCode = Boolean(isOn);
      }),
    );
  }
}

export const PromoterStore = new PromoterSettings();

session.register({
  open() {
    PromoterStore.invitation = '';
  },
});
