import { action, observable, when } from 'mobx';
import { ApiTokenService, Failure } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import type { Missing } from '@/shell/base/NeededRecord';
import { session } from '@/shell/base/session';
import { showPageModal } from '@/shell/modals/PemoModal';
import { LoginStore } from '@/stores/account/LoginStore';
import { isSafeSource } from '@/utils/isSafeSource';

/** The web shop, which the driver enters with his account. */
class Shop {
  @observable accessor shopUrl = '';
  /** Whether the shop's address is being loaded. Undefined before this driver's shop has been asked for. */
  @observable private accessor loading: boolean | undefined;

  /** Nothing while there is a shop to show. */
  get missing(): Missing | undefined {
    return this.shopUrl ? undefined : { hasFailed: !this.loading, retry: () => this.getShopUrl() };
  }

  /**
   * Loads the shop for a page that was opened without a press on its tab. Waits for the driver's record if needed; the
   * returned function ends that.
   */
  askOnce() {
    return when(
      () => Boolean(LoginStore.userInfo.accountName),
      () => {
        if (this.loading === undefined) this.getShopUrl();
      },
    );
  }

  @action getShopUrl() {
    if (this.loading || LoginStore.shopType === 'IntegralMall') return;
    this.loading = true;
    const account = LoginStore.userInfo.accountName;
    const request = AuthApi.getLoginService().autoLogin({ account, token: ApiTokenService.getToken() });
    // After a failure the shop that is shown stays. An answer without a usable address removes it.
    const address = request.then((url) => (isSafeSource(url ?? '') ? url : '')).catch(Failure.tell);
    inBackground(session.during(address), (url) => {
      this.settle(url);
      if (!url) this.showAlert();
    });
  }

  @action cleanData() {
    this.shopUrl = '';
    this.loading = undefined;
  }

  private showAlert() {
    showPageModal({
      title: t('stores.sho_54' /* 提示 */),
      content: t('stores.sho_55' /* 商城页面请求失败 */),
      cancelText: t('stores.sho_57' /* 取消 */),
      submitText: t('stores.sho_59' /* 重试 */),
      backdropPressToClose: false,
      blankBackPress: false,
      onSubmit: () => this.getShopUrl(),
    });
  }

  @action private settle(url = this.shopUrl) {
    this.loading = false;
    this.shopUrl = url;
  }
}

export const ShopStore = new Shop();

session.register({ reset: () => ShopStore.cleanData() });
