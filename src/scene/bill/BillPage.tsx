import { px2dp } from 'orvik-app-basic-module';
import { Page } from '@/components/Page';
import { barOnTheme } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { BillHead } from './BillHead';
import { BillList } from './BillList';
import { Bills } from './Bills';

/** The tab of bills and receivables. */
export default class BillPage extends BasePage {
  private readonly bills = new BillList();

  override initData() {
    this.disposeOnUnmount(...this.bills.watch(this));
  }

  override renderView() {
    return (
      <Page
        titleBar={{ ...barOnTheme, title: t('bill.bil_155' /* 账单 */), showGoBack: false }}
        picture={{ source: Images.bill_header_bg, height: AppGlobal.StatusBarHeight + px2dp(290) }}
        isScrolled={false}
      >
        <BillHead bills={this.bills} page={this} />
        <Bills bills={this.bills} />
      </Page>
    );
  }
}
