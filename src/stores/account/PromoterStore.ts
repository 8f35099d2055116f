import { action, observable } from 'mobx';
import { AuthApi, ShopApi } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import { session } from '@/shell/base/session';

/** Whether a registration asks who has brought the driver: a promoter, or another driver. */
class PromoterSettings {
  /** The form asks for a promoter's code. */
  @observable accessor open = false;
  /** The form asks for the phone of the driver who has invited this one. */
  @observable accessor isShowInvitationCode = false;
  /**
   * The phone of the inviting driver, from the link that a newcomer has opened. Kept here, since he may look around
   * before he registers.
   */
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
