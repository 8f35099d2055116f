import { action, observable, observableRef } from 'mobx';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { CommonRow } from '../../components/CommonRow/CommonRow';
import { FormPage } from '../../components/CommonRow/FormPage';
import { EmptyStateEnum, EmptyStateView } from '../../components/EmptyStateView';
import { Page } from '../../components/Page';
import { t } from '../../i18n/I18nManager';
import config from '../../model/forms/CarAuthFormConfig.json';
import { AuthApi } from '../../net/services';
import type { SceneProps } from '../../shell/base/scenes';
import { colors } from '../../shell/base/theme';
import { ownVehicle } from './form/kinds';
import { VehicleForm } from './form/VehicleForm';

/** A vehicle that is bound to the driver, to be looked at only. */
export default class CarRelationDetail extends FormPage<SceneProps<'CarRelationDetail'>> {
  @observableRef private accessor form: VehicleForm | undefined;
  @observable private accessor hasFailed = false;

  override fetchData() {
    void this.load();
  }

  override renderView() {
    const title = t('carAuth.titleDetail');
    if (this.form) return <CommonRow {...this.getPageOptions({ title, addView: () => null }, config, this.form)} />;
    return (
      <Page titleBar={{ title }} isScrolled={false}>
        {this.hasFailed ? (
          <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Data, onClick: () => void this.load() }} />
        ) : (
          <ActivityIndicator style={styles.waiting} color={colors.theme} aria-label={t('labels.loading')} />
        )}
      </Page>
    );
  }

  private async load() {
    this.show(undefined, false);
    const record = await this.fetchSignal(() => AuthApi.getCarService().getCarDetail(this.props.carId)).catch(() => {});
    this.show(record ? new VehicleForm(ownVehicle, { record, isOnlyRead: true }) : undefined, !record);
  }

  @action private show(form: VehicleForm | undefined, hasFailed: boolean) {
    this.form = form;
    this.hasFailed = hasFailed;
  }
}

const styles = StyleSheet.create({ waiting: { flex: 1 } });
