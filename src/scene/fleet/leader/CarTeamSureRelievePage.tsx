import { px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { fleetChange } from '@/stores/fleet/fleetChange';
import { hasMovedOn } from '@/stores/fleet/lookUps';
import { type Decision, DecisionButtons } from './DecisionButtons';
import { idsOf } from './FleetMembers';

/** Why a member wants to leave, and his leader's answer. */
export default class CarTeamSureRelievePage extends BasePage<SceneProps<'CarTeamSureRelievePage'>> {
  private readonly wish = new NeededRecord(() =>
    AuthApi.getDriverTeamService().getDriverQuitDetail(idsOf(this.props.item)),
  );

  override fetchData() {
    this.wish.load();
  }

  override renderView() {
    const { missing, value } = this.wish;
    const buttons = (
      <DecisionButtons
        refuseText={t('car_leader.car_65' /* 拒绝解除 */)}
        acceptText={t('car_leader.car_68' /* 确认解除 */)}
        destructive="audited"
        request={this.decision}
      />
    );
    return (
      <Page background={colors.white} bottom={buttons}>
        <Text style={styles.heading}>{t('car_leader.car_36' /* 解除申请 */)}</Text>
        <View style={styles.box}>
          {missing ? <MissingRecord {...missing} /> : <Text style={textStyles.body}>{value?.quitRemark}</Text>}
        </View>
      </Page>
    );
  }

  private readonly decision = (auditState: Decision) => {
    const { item } = this.props;
    return fleetChange({
      send: () => AuthApi.getDriverTeamService().unbindDriverTeamByTeam({ ...idsOf(item), auditState }),
      isMade: () => hasMovedOn(item),
      done: () => {
        this.close();
        AppEventEmitter.emit('fleetChanged');
      },
    });
  };
}

const styles = StyleSheet.create({
  heading: { ...textStyles.title, margin: space.l },
  box: {
    minHeight: px2dp(240),
    marginHorizontal: space.l,
    padding: space.m,
    borderRadius: radius.card,
    backgroundColor: colors.page,
  },
});
