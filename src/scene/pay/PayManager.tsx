import { CommonCell } from '@/components/CommonCell';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { jump2MyBank, jump2ResetPwd, jump2UpdatePwd } from '@/stores/wallet/steps';

/** The menu of the pay password and the bank cards. */
export default class PayManager extends BasePage {
  override renderView() {
    const showRow = PayCenterStore.getNodeJurisdiction('ShowPasswordManager');
    const menu = [
      { labelText: t('labels.changePayPwd' /* 修改支付密码 */), onPress: jump2UpdatePwd, showRow },
      { labelText: t('labels.recoverPayPwd' /* 找回支付密码 */), onPress: jump2ResetPwd, showRow },
      { labelText: t('labels.manageCards' /* 银行卡管理 */), onPress: jump2MyBank },
    ];
    return (
      <Page titleBar={{ title: t('labels.payManager' /* 支付管理 */) }}>
        <CommonCell cellData={menu} />
      </Page>
    );
  }
}
