import { px2dp, screenHeight } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PagedQuery, type PagedQueryOptions, PageSize } from 'orvik-app-basic-module/list';
import { type ReactNode, useState } from 'react';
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

/** For vehicles and for trailers. */
export const VehicleListSheet = ({ items, onPick }: ListProps<DriverCar>) => (
  <ListSheet
    title={t('language.ind_5' /* 选择车辆 */)}
    share={AppGlobal.isIOS ? 0.45 : 0.7}
    items={items}
    keyOf={({ carId }) => carId}
    renderItem={({ item: car }) => (
      <VehicleRow vehicle={car} facts={vehicleFacts(car)} onPress={() => onPick(car)}>
        <PickButton name={car.plateNumber} onClick={() => onPick(car)} />
      </VehicleRow>
    )}
  />
);

export const VesselListSheet = ({ items, onPick }: ListProps<VesselItem>) => (
  <ListSheet
    title={t('components.sel_61' /* 选择船舶 */)}
    share={0.7}
    items={items}
    keyOf={({ shipId }) => shipId}
    renderItem={({ item: vessel }) => (
      <VehicleRow
        vehicle={{ shipName: vessel.shipName }}
        facts={[...vehicleFacts({ carryCapacity: vessel.loadCapacity }), captioned('MMSI：', vessel.tripartiteId)]}
        onPress={() => onPick(vessel)}
      >
        <PickButton name={vessel.shipName} onClick={() => onPick(vessel)} />
      </VehicleRow>
    )}
  />
);

interface ListSheetProps<Item> extends Pick<PagedQueryOptions<Item, object>, 'keyOf'> {
  title: string;
  /** Height of the sheet, as a share of the screen's. */
  share: number;
  items: readonly Item[];
  renderItem(row: ListItem<Item>): ReactNode;
}

/** A `CommonList`, since an owner may have dozens of vehicles, which would take seconds to draw at once. */
function ListSheet<Item>({ title, share, items, keyOf, renderItem }: ListSheetProps<Item>) {
  const [list] = useState(
    () => new PagedQuery<Item>({ request: async () => ({ items }), pageSize: PageSize.whole, keyOf }),
  );
  const height = (screenHeight * share) / px2dp(1);
  return (
    <Sheet title={title} background={colors.page} height={height} isScrolled={false}>
      <CommonList list={list} renderItem={renderItem} separator={null} />
    </Sheet>
  );
}

const PickButton = ({ name, onClick }: { name: string; onClick: () => void }) => (
  <CardButton
    type="main"
    text={t('components.ban_103' /* 选择 */)}
    aria-label={`${t('components.ban_103' /* 选择 */)}${name ?? ''}`}
    onClick={onClick}
  />
);
