import { CommonList, type ListItem, PagedQuery } from 'orvik-app-basic-module/list';
import { StyleSheet, Text } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Page } from '@/components/Page';
import { VehicleRow } from '@/components/vehicle/VehicleRow';
import { t } from '@/i18n/I18nManager';
import type { BoundCar } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { colors, textStyles } from '@/shell/base/theme';
import { BadgeCounter } from '@/stores/notices/BadgeCounter';

/** Other people's vehicles that the platform has bound to the driver. */
export default class CarRelationList extends BasePage {
  private readonly cars = new PagedQuery<BoundCar>({
    request: async ({ skipCount, maxResultCount }) => {
      const page = await AuthApi.getCarService().getDriverBindCar({ skipCount, maxResultCount });
      BadgeCounter.setCarListCount(page?.totalCount);
      return page;
    },
    keyOf: ({ carId }) => carId,
  });

  renderView() {
    return (
      <Page titleBar={{ title: t('mine.car_65' /* 关联车辆 */) }} isScrolled={false}>
        <CommonList list={this.cars} separator={null} renderItem={renderRow} />
      </Page>
    );
  }
}

const renderRow = ({ item }: ListItem<BoundCar>) => (
  <VehicleRow
    vehicle={item}
    remarks={!item.isStart && <Text style={styles.disabled}>{t('mine.car_32' /* 车辆已禁用 */)}</Text>}
  >
    <CardButton
      type="themed"
      text={t('mine.car_35' /* 查看 */)}
      onClick={() => Actions.push('CarRelationDetail', { carId: item.carId })}
    />
  </VehicleRow>
);

const styles = StyleSheet.create({
  disabled: { ...textStyles.body, color: colors.warning },
});
