import { CommonCell } from '@/components/CommonCell';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';

/** Shows whose account this is, and leads to the ways to end it. */
export default class AccountSafety extends BasePage {
  override renderView() {
    const rows = [
      { labelText: t('mine.acc_34' /* 账户名称 */), statusText: AuthStateStore.getRoleName(), showRightIcon: false },
      { labelText: t('mine.acc_40' /* 账号 */), statusText: LoginStore.mobile, showRightIcon: false },
      { labelText: t('mine.acc_45' /* 安全中心 */), onPress: () => Actions.push('SafetyCenter') },
    ];
    return (
      <Page titleBar={{ title: t('mine.acc_66' /* 账号与安全 */) }}>
        <CommonCell cellData={rows} />
      </Page>
    );
  }
}
