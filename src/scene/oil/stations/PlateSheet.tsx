import { OnceTouch } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import { useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Sheet } from '@/components/Sheet';
import { VehicleRow, vehicleFacts } from '@/components/vehicle/VehicleRow';
import { t } from '@/i18n/I18nManager';
import type { OilCardCarItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { colors, textStyles } from '@/shell/base/theme';
import { cleanPlate } from '@/utils/cleanInput';

const vehicleList = () =>
  new PagedQuery<OilCardCarItem>({
    pageSize: PageSize.short,
    request: ({ filter, skipCount, maxResultCount }) =>
      BillReview.getOilCardServiceServiceProxy().getOilCardCarList({
        plateNumber: cleanPlate(filter.key),
        skipCount,
        maxResultCount,
      }),
    keyOf: ({ plateNumber }) => plateNumber,
  });

/** Asks which vehicle is to be refuelled. */
export function PlateSheet({ onPick }: { onPick: (plateNumber: string) => void }) {
  const [vehicles] = useState(vehicleList);
  const typed = useRef('');
  const search = () => vehicles.search(typed.current);
  return (
    <Sheet
      title={t('labels.choosePlateToRefuel' /* 选择加油车牌号 */)}
      height={500}
      background={colors.page}
      isScrolled={false}
    >
      <CommonList
        list={vehicles}
        isShowSearch
        changeText={(text) => {
          typed.current = text;
          // By itself an emptied box resets only a search by the keyboard's search key, not one by the link beside it.
          if (!text && vehicles.filter.key) search();
        }}
        endView={
          <OnceTouch style={styles.search} onPress={search}>
            <Text style={textStyles.link}>{t('components.sea_64' /* 搜索 */)}</Text>
          </OnceTouch>
        }
        renderItem={({ item }: ListItem<OilCardCarItem>) => (
          <VehicleRow vehicle={item} facts={vehicleFacts(item)} onPress={() => onPick(item.plateNumber)} />
        )}
        separator={null}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  search: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
