import { px2dp, screenHeight, space } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Sheet } from '@/components/Sheet';
import { VehicleRow, vehicleFacts } from '@/components/vehicle/VehicleRow';
import { t } from '@/i18n/I18nManager';
import type { DriverCar, VesselItem } from '@/model/api';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors } from '@/shell/base/theme';
import { captioned } from '@/utils/values';

interface ListProps<Item> {
  items: readonly Item[];
  onPick: (item: Item) => void;
}

/** In design units. */
const shareOfScreen = (share: number) => (screenHeight * share) / px2dp(1);

/** For vehicles and for trailers. */
export const VehicleListSheet = ({ items, onPick }: ListProps<DriverCar>) => (
  <Sheet
    title={t('language.ind_5' /* 选择车辆 */)}
    ground={colors.page}
    height={shareOfScreen(AppGlobal.isIOS ? 0.45 : 0.7)}
  >
    <View style={styles.list}>
      {items.map((car) => (
        <VehicleRow key={car.carId} vehicle={car} facts={vehicleFacts(car)}>
          <PickButton name={car.plateNumber} onClick={() => onPick(car)} />
        </VehicleRow>
      ))}
    </View>
  </Sheet>
);

export const VesselListSheet = ({ items, onPick }: ListProps<VesselItem>) => (
  <Sheet title={t('components.sel_61' /* 选择船舶 */)} ground={colors.page} height={shareOfScreen(0.7)}>
    <View style={styles.list}>
      {items.map((vessel) => (
        <VehicleRow
          key={vessel.shipId}
          vehicle={{ shipName: vessel.shipName }}
          facts={[...vehicleFacts({ carryCapacity: vessel.loadCapacity }), captioned('MMSI：', vessel.tripartiteId)]}
        >
          <PickButton name={vessel.shipName} onClick={() => onPick(vessel)} />
        </VehicleRow>
      ))}
    </View>
  </Sheet>
);

const PickButton = ({ name, onClick }: { name: string; onClick: () => void }) => (
  <CardButton
    type="main"
    text={t('components.ban_103' /* 选择 */)}
    aria-label={`${t('components.ban_103' /* 选择 */)}${name ?? ''}`}
    onClick={onClick}
  />
);

const styles = StyleSheet.create({
  list: { marginHorizontal: space.l, marginBottom: space.m },
});
