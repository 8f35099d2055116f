import { action, observableRef, reaction } from 'mobx';
import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { DetailCard } from '@/components/DetailCard';
import { Plate } from '@/components/vehicle/Plate';
import { t } from '@/i18n/I18nManager';
import type { DefaultCarReply } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { RecordLoader } from '@/shell/base/background';
import { textStyles } from '@/shell/base/theme';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { CarAuthStore } from '@/stores/certification/vehicles';
import { CertifiedList } from './CertifiedList';

export default class CarAuthList extends CertifiedList {
  protected readonly summary = CarAuthStore;
  protected readonly form = 'addCar';
  @observableRef private accessor defaults: DefaultCarReply | undefined;
  private readonly defaultsLoader = new RecordLoader(
    async () => {
      const driverId = AuthStateStore.getRoleId();
      return driverId ? AuthApi.getDriverServiceProxyService().getCurrDefCar(driverId) : undefined;
    },
    action((reply) => {
      this.defaults = reply;
    }),
  );

  override fetchData() {
    // After any change of a vehicle it may no longer be the default one.
    const vehicles = () => [AuthStateStore.getRoleId(), CarAuthStore.record];
    this.disposeOnUnmount(reaction(vehicles, this.loadDefaults, { fireImmediately: true }));
  }

  renderView() {
    const titleBar = {
      title: t('carAuth.title' /* 车辆认证 */),
      rightTitle: t('mine.car_65' /* 关联车辆 */),
      onRight: () => Actions.push('CarRelationList'),
    };
    return this.renderList(titleBar, <DefaultPair pair={this.defaults} onChange={this.clickSetDefaultCar} />);
  }

  private readonly loadDefaults = () => void this.defaultsLoader.load();

  private readonly clickSetDefaultCar = () => {
    if (!AuthStateStore.isAuthed)
      return AuthStateStore.sayNotCertified('appDriverHint:toast.mycar143' /* 司机认证通过才能设置默认车辆 */);
    const driverId = AuthStateStore.getRoleId();
    Actions.push('DefaultCarSet', { driverPhone: LoginStore.mobile, driverId, callBack: this.loadDefaults });
  };
}

function DefaultPair({ pair, onChange }: { pair: DefaultCarReply | undefined; onChange(): void }) {
  const { carInfoOutput: truck, guaCarInfoOutput: trailer } = pair ?? {};
  const button = <CardButton type="themed" text={t('mine.car_157' /* 设置车辆 */)} onClick={onChange} />;
  return (
    <DetailCard title={t('mine.car_155' /* 默认用车信息 */)} corner={button} style={styles.pair}>
      {truck?.carType ? <Text style={textStyles.body}>{truck.carType}</Text> : null}
      <Plate {...truck} />
      <Plate {...trailer} />
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  pair: { marginHorizontal: space.l, rowGap: space.s },
});
