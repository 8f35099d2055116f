import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { MissingRecord } from '@/components/MissingRecord';
import { WebViewSwitch } from '@/components/web/lazyViews';
import { t } from '@/i18n/I18nManager';
import { onBackKey } from '@/platform/backKey';
import type { WebViewHandle } from '@/platform/webView';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import { ShopStore } from '@/stores/mall/ShopStore';

/** The operator's web shop. While the driver sees it, the back key goes back within the shop. */
export default class ShopScreen extends BasePage {
  private readonly webView = createRef<WebViewHandle>();
  /** The shop's address, once the driver has left its first page. At a new address he starts at the first page. */
  private enteredUrl: string | undefined;

  override initData() {
    this.disposeOnUnmount(onBackKey(this.goBackInShop));
  }

  override fetchData() {
    this.disposeOnUnmount(ShopStore.askOnce());
  }

  private readonly goBackInShop = () => {
    if (!this.isVisible || this.enteredUrl !== ShopStore.shopUrl || !this.webView.current) return false;
    this.webView.current.goBack();
    return true;
  };

  override renderView() {
    const { shopUrl, missing } = ShopStore;
    if (missing) return <MissingRecord {...missing} />;
    return (
      <View style={styles.page}>
        <WebViewSwitch
          ref={this.webView}
          url={shopUrl}
          title={t('IntegralShop.tabName' /* 商城 */)}
          showTitleBar={false}
          onTitleBack={stayOpen}
          backButtonCallBack={(canGoBack) => {
            this.enteredUrl = canGoBack ? shopUrl : undefined;
          }}
        />
      </View>
    );
  }
}

/** A web page may ask the client to close it, but a tab can't be closed. */
const stayOpen = () => {};

const styles = StyleSheet.create({ page: { flex: 1, paddingTop: AppGlobal.StatusBarHeight } });
