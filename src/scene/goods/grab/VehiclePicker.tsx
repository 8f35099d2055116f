import { Toast } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { DriverCar } from '@/model/api';
import { isTractorUnit } from '@/model/vehicleWords';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import { KeyedCache } from '@/shell/base/KeyedCache';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { settings } from '@/shell/settings/settings';
import type { Grab } from './Grab';
import { VehicleListSheet, VesselListSheet } from './VehicleListSheet';
import { pickRefusal, typeRefusal } from './vehicleChecks';

export type PickerHost = Pick<BasePage, 'showModal' | 'hideModal' | 'isVisible'>;

const vehicles = new KeyedCache<DriverCar[]>(15_000);

/** Leads the driver through the sheets in which he picks a truck, a tractor and its trailer, or a vessel. */
export class VehiclePicker {
  private readonly runner = new RequestRunner();

  constructor(
    private readonly grab: Grab,
    private readonly host: PickerHost,
  ) {}

  /** While the vehicles load, the order can't be sent: it would go with the vehicle that the driver wants to change. */
  get isAsking() {
    return this.runner.isRunning;
  }

  readonly getVehicle = () => {
    const { driver, isRebid, isByVessel } = this.grab;
    if (!driver) Toast.fail(t('appDriverHint:toast.receipt169' /* 请选择转单司机 */));
    else if (isRebid) Toast.fail(t('appDriverHint:toast.receipt238' /* 再次竞价不能修改车辆信息 */));
    else if (isByVessel) this.getVessel();
    else this.getCarList(driver.id);
  };

  private getCarList(driverId: string) {
    const query = { driverId, age: this.grab.orderItem.carAge, isHead: true };
    const search = () => vehicles.get(query, () => AuthApi.getCarService().searchDriverCar(query));
    this.load(search, (cars) => {
      if (cars.length === 0) Toast.fail(t('appDriverHint:toast.FindGoodsUtils.row521' /* 你当前没有车辆！ */));
      else this.showCars(cars, false, (car) => this.takeCar(car));
    });
  }

  private takeCar(car: DriverCar) {
    if (isTractorUnit(car.carType)) this.getTrailerCarList(car);
    else this.grab.choose({ carItem: car, trailerCarItem: {} });
  }

  /** The tractor changes only when the trailers have loaded, or it would stand there with the former one's trailer. */
  private getTrailerCarList(tractor: DriverCar) {
    const search = () => AuthApi.getCarService().searchDriverGuaCar({ age: this.grab.orderItem.carAge });
    this.load(search, (trailers) => {
      this.grab.choose({ carItem: tractor });
      if (trailers.length === 0) return this.goWithoutTrailers();
      const take = (trailer: DriverCar) => this.takeTrailer(trailer, trailers.length > 1);
      const askToDrop = () =>
        this.confirm(
          'components.sin_22_1' /* 该运单将由车辆 */,
          tractor,
          'components.sin_22_2' /* 进行运输，是否确认抢单! */,
          this.dropTrailer,
        );
      this.showCars(trailers, true, take, askToDrop);
    });
  }

  private takeTrailer(trailer: DriverCar, hasOthers: boolean) {
    const take = () => this.grab.choose({ trailerCarItem: trailer });
    if (hasOthers)
      this.confirm(
        'components.sel_31' /* 您抢单所选择的车辆为牵引车，请确定是否要以挂车 */,
        trailer,
        'components.sel_32' /* 进行运输 */,
        take,
      );
    else take();
  }

  private readonly dropTrailer = () => this.grab.choose({ trailerCarItem: {} });

  private goWithoutTrailers() {
    // The platform lists the trailers of the user, here the leader. So his driver keeps the trailer that he has.
    if (this.grab.isTeamerScramble && this.grab.trailerCarItem.carId) return;
    this.dropTrailer();
    if (!settings.trailerRequiredConfiguration) return;
    this.host.showModal({
      type: ModalEnum.Alert,
      content: t('components.sel_33' /* 牵引车必须选择挂车，请认证挂车！ */),
      onSubmit: () => Actions.push('FindGoodsResultPage', { grabOrdersResult: false }),
    });
  }

  private getVessel() {
    this.load(
      () => AuthApi.getAvailableShipService().getShipListByOwnerId(),
      (vessels) => {
        if (vessels.length === 0)
          return Toast.fail(t('appDriverHint:toast.FindGoodsUtils.row500' /* 你当前没有船舶！ */));
        const pick = (vesselItem: Grab['vesselItem']) => {
          this.host.hideModal();
          this.grab.choose({ vesselItem });
        };
        this.showSheet(t('components.sel_61' /* 选择船舶 */), <VesselListSheet items={vessels} onPick={pick} />);
      },
    );
  }

  /** The sheet stays open if the vehicle has expired papers, say, and closes if the order does not allow its type. */
  private showCars(cars: DriverCar[], areTrailers: boolean, take: (car: DriverCar) => void, onCancel?: () => void) {
    const pick = (car: DriverCar) => {
      const fault = pickRefusal(car);
      if (!fault) this.host.hideModal();
      const refusal = fault ?? typeRefusal(this.grab.orderItem.carTypeName, car, areTrailers);
      if (refusal) Toast.fail(refusal);
      else take(car);
    };
    this.showSheet(t('language.ind_5' /* 选择车辆 */), <VehicleListSheet items={cars} onPick={pick} />, onCancel);
  }

  private showSheet(title: string, content: ReactNode, onCancel?: () => void) {
    this.host.showModal({ type: ModalEnum.Sheet, title, content, onCancel, blankBackPress: false });
  }

  private confirm(before: Words, { plateNumber }: Partial<DriverCar>, after: Words, onSubmit: () => void) {
    const content = (
      <Text style={styles.question}>
        {t(before)}
        <Text style={styles.plate}>{plateNumber}</Text>
        {t(after)}
      </Text>
    );
    this.host.showModal({ height: 180, content, onSubmit });
  }

  private load<Item>(requestPromise: () => Promise<Item[] | null>, show: (items: Item[]) => void) {
    const { driver } = this.grab;
    void this.runner.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise,
      isWanted: () => this.host.isVisible && this.grab.driver?.id === driver?.id,
      // The platform may leave out a list that is empty.
      dealResponse: (items) => show(items ?? []),
    }));
  }
}

type Words = `components.${'sin_22_1' | 'sin_22_2' | 'sel_31' | 'sel_32'}`;

const styles = StyleSheet.create({
  question: { ...textStyles.body, textAlign: 'center' },
  plate: { fontWeight: 'bold' },
});
