import { OnceTouch, px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { CommonCell, type CommonCellItem } from '@/components/CommonCell';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { HelpCenterEnum } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { session } from '@/shell/base/session';
import { colors, textStyles } from '@/shell/base/theme';
import { AppInfoStore } from '@/shell/settings/AppInfoStore';
import { settings } from '@/shell/settings/settings';
import { getVersionCode } from '@/shell/settings/versions';
import { LoginStore } from '@/stores/account/LoginStore';
import { auditStateColor } from '@/stores/certification/auditStates';
import { AuthStateStore } from '@/stores/certification/certification';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { showAuthModal } from '@/stores/fleet/rowActions';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { appProfile } from '@/utils/appProfile';

/** The account's entries, the operator's documents, and the log-out. */
export default class SetScreen extends BasePage {
  private readonly askToLogOut = () =>
    this.showModal({
      title: t('mine.dri_88' /* 提示 */),
      content: t('mine.set_102' /* 确定要退出吗？ */),
      onSubmit: () => LoginStore.loginOut(),
    });

  override renderView() {
    return (
      <Page titleBar={{ title: t('mine.set_236' /* 设置 */) }}>
        <CommonCell cellData={this.rows()} />
        {session.isOpen && (
          <OnceTouch style={styles.logOut} onPress={this.askToLogOut}>
            <Text style={styles.label}>{t('mine.set_257' /* 退出登录 */)}</Text>
          </OnceTouch>
        )}
      </Page>
    );
  }

  private rows(): CommonCellItem[] {
    const isLoggedIn = session.isOpen;
    return [
      {
        labelText: t('mine.acc_66' /* 账号与安全 */),
        onPress: () => Actions.push('AccountSafety'),
        showRow: isLoggedIn,
      },
      {
        labelText: t('mine.set_69' /* 车队长认证 */),
        statusText: CarTeamStore.getCarTeamAuthStatus,
        statusStyle: { color: auditStateColor(CarTeamStore.carTeamAuditState) },
        onPress: () => showAuthModal(this),
        showRow: isLoggedIn && mayBecomeLeader(),
      },
      { labelText: t('mine.set_76' /* 修改密码 */), onPress: () => Actions.push('ModifyPwd'), showRow: isLoggedIn },
      { labelText: t('mine.set_51' /* 退出机制公示 */), onPress: read('exitMechanism') },
      { labelText: t('mine.set_83' /* 计价规则协议 */), onPress: read('pricingRule'), showRow: isLoggedIn },
      { labelText: t('mine.ind_18' /* 关于我们 */), onPress: () => Actions.push('AboutUs') },
      { labelText: t('mine.ind_17' /* 初始化sdk推送 */), onPress: () => Actions.push('JpushConfig') },
      { labelText: t('mine.set_175' /* 法律声明 */), onPress: read('legalDeclaration') },
      { labelText: t('mine.set_180' /* 隐私政策 */), onPress: read('privacyProtocol') },
      { labelText: t('mine.set_190' /* 版本号 */), statusText: getVersionCode(), showRightIcon: false },
      {
        labelText: t('mine.set_197' /* 备案号 */),
        statusText: AppInfoStore.getRecordNumber(),
        onPress: () =>
          Actions.push('CommonRNWebview', { url: appProfile.filingSite, title: t('mine.set_197' /* 备案号 */) }),
      },
    ];
  }
}

const read = (TypeId: HelpCenterEnum) => () => Actions.push('ComAgreement', { TypeId });

const mayBecomeLeader = () =>
  AuthStateStore.isDriverRole &&
  settings.isOpenAuthTruckTeamWay &&
  PayCenterStore.getNodeJurisdiction('ShowApplyCarTeam') &&
  !CarTeamStore.isApplyCarTeamSucess;

const styles = StyleSheet.create({
  logOut: {
    minHeight: Math.max(44, px2dp(50)),
    marginVertical: space.l,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  label: textStyles.body,
});
