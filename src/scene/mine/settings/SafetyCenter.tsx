import { space } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { CommonCell } from '@/components/CommonCell';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { settings } from '@/shell/settings/settings';
import { StarredNote } from './warnings';

/** The ways to end an account. The operator says whether one may be closed for good. */
export default class SafetyCenter extends BasePage {
  override renderView() {
    const mayClose = settings.isCancellationUser;
    const rows = [
      { labelText: t('mine.del_66' /* 禁用账号 */), onPress: () => Actions.push('DeleteAccount') },
      { labelText: t('mine.can_70' /* 注销账号 */), onPress: () => Actions.push('CancelAccount'), showRow: mayClose },
    ];
    return (
      <Page titleBar={{ title: t('mine.acc_45' /* 安全中心 */) }}>
        <CommonCell cellData={rows} containerStyle={styles.rows} />
        <View style={styles.notes}>
          <StarredNote text={t('mine.saf_56' /* 禁用账号后，此账号将无法登录系统 */)} />
          {mayClose && <StarredNote text={t('mine.saf_60' /* 注销后账户无法恢复，请谨慎操作 */)} />}
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  rows: { marginTop: space.m },
  notes: { rowGap: space.s, padding: space.l },
});
