import { action, observable } from 'mobx';
import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Switch } from '@/components/CommonRow/fields/Switch';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { AgreementLine, ProofCard } from '@/scene/fleet/agreementBlocks';
import { FleetAgreement } from '@/scene/fleet/FleetAgreement';
import { rowStyles } from '@/scene/fleet/rowParts';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { AuthStateStore } from '@/stores/certification/certification';
import { fleetChange } from '@/stores/fleet/fleetChange';
import { findOwnFleet } from '@/stores/fleet/lookUps';
import { LeaderLine } from './LeaderLine';

/** One fleet as its member sees it. */
export default class SeeApplyAddTeamPage extends BasePage<SceneProps<'SeeApplyAddTeamPage'>> {
  @observable private accessor isDefaultCollection = Boolean(this.props.isDefaultCollection);
  private readonly ids = { driverId: AuthStateStore.getRoleId(), driverTeamId: this.props.driverTeamId ?? '' };
  private readonly agreement = new FleetAgreement(this.ids, ({ auditState, contractNo }) => ({
    isAccepted: auditState === 'audited',
    contractNo,
  }));
  private readonly runner = new RequestRunner();

  override fetchData() {
    this.agreement.load();
  }

  override renderView() {
    const { agreement, isDefaultCollection } = this;
    const { carTeamName, driverTeamId, isShowSubmitBtn = true } = this.props;
    const label = t('car_leader.see_165' /* 设为默认代收 */);
    const askToLeave = () => Actions.push('DriverRelieveCarTeamApplyPage', { carTeamName, driverTeamId });
    const bottom = (
      <>
        <AgreementLine title={agreement.title} onOpen={agreement.open} />
        {isShowSubmitBtn && (
          <ButtonRow>
            <BottomButton type="main" text={t('car_leader.see_187' /* 解除车队关系 */)} onClick={askToLeave} />
          </ButtonRow>
        )}
      </>
    );
    return (
      <Page titleBar={{ title: t('car_leader.car_73' /* 我的车队 */) }} bottom={bottom}>
        <LeaderLine name={carTeamName} />
        <View style={[rowStyles.row, styles.choice]}>
          <Text style={textStyles.body}>{label}</Text>
          <Switch label={label} value={isDefaultCollection} onValueChange={this.confirmCollector} />
        </View>
        <ProofCard agreement={agreement} note={t('car_leader.see_176' /* （图片显示区） */)} />
      </Page>
    );
  }

  /**
   * The driver can only turn the switch on. It is not disabled after that, since it would then look as if it were off.
   */
  private readonly confirmCollector = (isOn: boolean) => {
    if (!isOn) return;
    const driverInfo = `${this.props.carTeamName ?? ''}/${this.props.carTeamPhone ?? ''}`;
    this.showModal({
      title: t('car_leader.see_122_1' /* 设置提示 */),
      content: t('car_leader.see_123_1' /* 设置车队长:{{driverInfo}}为默认收… */, { driverInfo }),
      onSubmit: () => void this.runner.run(this.makeCollector),
    });
  };

  private readonly makeCollector = () =>
    fleetChange({
      send: () => AuthApi.getDriverTeamService().insertDriverCollection({ ...this.ids, statu: true }),
      isMade: async () => Boolean((await findOwnFleet(this.ids.driverTeamId, 'audited', 'quiting'))?.isCollection),
      done: action(() => {
        this.isDefaultCollection = true;
        AppEventEmitter.emit('fleetChanged');
      }),
    });
}

const styles = StyleSheet.create({
  choice: { justifyContent: 'space-between', marginHorizontal: space.l, paddingVertical: space.xs },
});
