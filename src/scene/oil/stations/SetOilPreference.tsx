import { action, observable } from 'mobx';
import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { SuccessFlag } from '@/model/api';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { type RequestPair, sayNotSubmitted } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { AuthStateStore } from '@/stores/certification/certification';
import { FuelChips } from './FuelChips';

/** The driver chooses the fuel for which the list of stations opens. Only the platform stores his choice. */
export default class SetOilPreference extends BasePage<SceneProps<'SetOilPreference'>> {
  @observable private accessor fuelName = this.props.defaultFuelName;

  override renderView() {
    return (
      <Page
        titleBar={{ title: t('Oil.osl_94' /* 油品偏好设置 */) }}
        background={colors.white}
        bottom={<SubmitButton text={t('Oil.osl_90' /* 确定 */)} isCanRequest={this.isCanRequest} request={this.save} />}
      >
        <Text style={styles.note}>{t('Oil.osl_95' /* 根据您常用车辆设置偏好油品(单选)，设置成功后将… */)}</Text>
        <FuelChips selected={this.fuelName} onSelect={this.choose} />
      </Page>
    );
  }

  private readonly choose = action((fuelName: string) => {
    this.fuelName = fuelName;
  });

  private readonly isCanRequest = (next: () => void) =>
    this.fuelName === this.props.defaultFuelName ? this.close() : next();

  private readonly save = (): RequestPair<SuccessFlag> => {
    const body = { driverId: AuthStateStore.getRoleId(), preferFuelName: this.fuelName };
    return {
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => AuthApi.getDriverServiceProxyService().updateDriverPreferFuel(body),
      dealResponse: (reply) => {
        if (!reply?.success) return sayNotSubmitted();
        this.props.callBack?.(body.preferFuelName);
        this.close();
      },
    };
  };
}

const styles = StyleSheet.create({ note: { ...textStyles.label, margin: space.l, marginBottom: space.xs } });
