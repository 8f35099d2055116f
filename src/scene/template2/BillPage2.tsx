import { Picture, px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BillHead } from '@/scene/bill/BillHead';
import { BillList } from '@/scene/bill/BillList';
import { Bills } from '@/scene/bill/Bills';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { headGradient } from '@/shell/base/theme';

export default class BillPage2 extends BasePage {
  private readonly bills = new BillList();

  override initData() {
    this.disposeOnUnmount(...this.bills.watch(this));
  }

  override renderView() {
    return (
      <Page
        titleBar={{ title: t('bill.bil_155' /* 账单 */), showGoBack: false }}
        gradient={headGradient}
        isScrolled={false}
      >
        <View style={styles.head}>
          <Picture source={Images.newdriver.blue_bg} style={styles.picture} resizeMode="stretch" />
          <View style={styles.figures}>
            <BillHead bills={this.bills} page={this} />
          </View>
        </View>
        <Bills bills={this.bills} />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  head: { minHeight: px2dp(160), marginHorizontal: space.l },
  figures: { paddingVertical: space.l },
  picture: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', borderRadius: radius.card },
});
