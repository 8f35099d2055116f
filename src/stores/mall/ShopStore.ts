import { action, observable } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import { AuthApi } from '../../net/services';
import { inBackground } from '../../shell/base/background';
import { session } from '../../shell/base/session';
import { showPageModal } from '../../shell/modals/PemoModal';
import { LoginStore } from '../account/LoginStore';

/** The web shop, which the driver enters with his account. */
class Shop {
  @observable accessor shopUrl = '';

  /** The shop is the tab that was pressed last: then the back key goes back inside its page. */
  isClickShop = false;

  getShopUrl() {
    const account = LoginStore.userInfo.accountName;
    const request = AuthApi.getLoginService().autoLogin({ account, token: ApiTokenService.getToken() });
    inBackground(session.during(request.catch(() => undefined)), (url) => {
      if (url !== undefined) this.setUrl(url ?? '');
      if (url) return;
      showPageModal({
        title: t('stores.sho_54'),
        content: t('stores.sho_55'),
        cancelText: t('stores.sho_57'),
        submitText: t('stores.sho_59'),
        onSubmit: () => this.getShopUrl(),
      });
    });
  }

  @action setUrl(url: string) {
    this.shopUrl = url;
  }
}

export const ShopStore = new Shop();

session.register({ reset: () => ShopStore.setUrl('') });
