import { action, observableRef, reaction } from 'mobx';
import { px2dp, space } from 'orvik-app-basic-module';
import { Image, StyleSheet, Text, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { t } from '@/i18n/I18nManager';
import type { DefaultCarReply, DriverCar } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { RecordLoader } from '@/shell/base/background';
import { Images } from '@/shell/base/Images';
import { textStyles } from '@/shell/base/theme';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { CarAuthStore } from '@/stores/certification/vehicles';
import { CertifiedList } from './CertifiedList';
import { cardStyles, PlateColorName } from './cardParts';

export default class CarAuthList extends CertifiedList {
  protected readonly summary = CarAuthStore;
  protected readonly form = 'addCar';
  /** Nothing until the platform has said it: "none" would be a guess. */
  @observableRef private accessor defaults: DefaultCarReply | undefined;
  private readonly defaultsLoader = new RecordLoader(
    async () => {
      const driverId = AuthStateStore.getRoleId();
      return driverId ? AuthApi.getDriverServiceProxyService().getCurrDefCar(driverId) : undefined;
    },
    action((reply) => {
      this.defaults = reply ?? {};
    }),
  );

  override fetchData() {
    // Whatever becomes of a vehicle may end its being the default one.
    const states = () => CarAuthStore.record?.map(({ auditState, isStart }) => [auditState, isStart]);
    const standing = () => JSON.stringify([AuthStateStore.getRoleId(), states()]);
    this.whenGone(reaction(standing, this.loadDefaults, { fireImmediately: true }));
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
  const orNone = (text: string | undefined) => text || (pair ? t('mine.car_164' /* 无 */) : ' ');
  const plateLine = (vehicle: DriverCar | undefined) => (
    <Text style={textStyles.body}>
      {orNone(vehicle?.plateNumber)}
      {'  '}
      <PlateColorName color={vehicle?.color} />
    </Text>
  );
  return (
    <View style={[cardStyles.card, styles.pair]} testID="defaultPair">
      <View style={[cardStyles.row, cardStyles.ruled]}>
        <Text style={[textStyles.title, cardStyles.fill]}>{t('mine.car_155' /* 默认用车信息 */)}</Text>
        <CardButton type="main" text={t('mine.car_157' /* 设置车辆 */)} onClick={onChange} />
      </View>
      <View style={cardStyles.row}>
        <Image source={Images.guache_icon} style={styles.picture} resizeMode="contain" />
        <View style={styles.lines}>
          <Text style={textStyles.body}>{orNone(pair?.carInfoOutput?.carType)}</Text>
          {plateLine(pair?.carInfoOutput)}
          {plateLine(pair?.guaCarInfoOutput)}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { marginHorizontal: space.l },
  picture: { width: px2dp(90), height: px2dp(60) },
  lines: { flex: 1, gap: space.xs, marginLeft: space.s },
});
