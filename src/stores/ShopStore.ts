import { action, observable } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import { AuthApi } from '../net/services';
import { inBackground } from '../shell/base/background';
import { session } from '../shell/base/session';
import { LoginStore } from './LoginStore';

/** The web shop, which the driver enters with his account. */
class Shop {
  @observable accessor shopUrl = '';

  getShopUrl() {
    const account = LoginStore.userInfo.accountName;
    const request = AuthApi.getLoginService().autoLogin(account, ApiTokenService.getToken() || undefined);
    inBackground(session.during(request), (url) => this.setUrl(url ?? ''));
  }

  @action setUrl(url: string) {
    this.shopUrl = url;
  }
}

export const ShopStore = new Shop();

session.register({ reset: () => ShopStore.setUrl('') });
