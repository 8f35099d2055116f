import { space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { CountedTextArea } from '@/components/CountedTextArea';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { AuthStateStore } from '@/stores/certification/certification';
import { fleetChange } from '@/stores/fleet/fleetChange';
import { findOwnFleet } from '@/stores/fleet/lookUps';
import { LeaderLine } from './LeaderLine';

const LONGEST_REASON = 300;

/** A member asks his leader to let him go. */
export default class DriverRelieveCarTeamApplyPage extends BasePage<SceneProps<'DriverRelieveCarTeamApplyPage'>> {
  private readonly runner = new RequestRunner();
  private reason = '';

  override renderView() {
    const button = (
      <ButtonRow>
        <BottomButton
          type="main"
          text={t('car_leader.dri_95' /* 提交申请 */)}
          runner={this.runner}
          request={this.leaving}
        />
      </ButtonRow>
    );
    return (
      <Page
        titleBar={{ title: t('car_leader.car_36' /* 解除申请 */), isShowTitleLine: false }}
        background={colors.white}
        isLocked={this.runner.isRunning}
        bottom={button}
      >
        <LeaderLine name={this.props.carTeamName} />
        <View style={styles.field}>
          <Text style={textStyles.body}>
            <Text style={styles.star}>*</Text>
            {t('car_leader.dri_78' /* 申请理由 */)}
          </Text>
          <CountedTextArea
            placeholder={t('car_leader.dri_90' /* 请输入解除理由 */)}
            maxLength={LONGEST_REASON}
            height={240}
            onChangeText={this.keepReason}
          />
        </View>
      </Page>
    );
  }

  private readonly keepReason = (text: string) => {
    this.reason = text;
  };

  private readonly leaving = () => {
    if (!this.reason) return void Toast.fail(t('appDriverHint:toast.car_leader44' /* 请输入解除理由 */));
    const { driverTeamId } = this.props;
    const wish = { driverId: AuthStateStore.getRoleId(), driverTeamId, quitRemark: this.reason };
    return fleetChange({
      send: () => AuthApi.getDriverTeamService().unbindDriverTeamByDriver(wish),
      isMade: async () => !(await findOwnFleet(driverTeamId, 'audited')),
      done: () => {
        // Coming back from this page, the driver sees the application among his fleets. Elsewhere a toast tells him.
        if (!this.isVisible) Toast.success(t('appDriverHint:toast.submitExamine' /* 已提交审核 */));
        this.close('MyAddCarTeamPage');
        AppEventEmitter.emit('checkCarTab');
        AppEventEmitter.emit('fleetChanged');
      },
    });
  };
}

const styles = StyleSheet.create({ field: { margin: space.l, rowGap: space.m }, star: { color: colors.warning } });
