import { space, Toast } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PageSize } from 'orvik-app-basic-module/list';
import { StyleSheet } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Page } from '@/components/Page';
import { VehicleRow, vehicleFacts } from '@/components/vehicle/VehicleRow';
import { t } from '@/i18n/I18nManager';
import type { DefCarItem } from '@/model/api';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { LiveList } from '@/shell/base/LiveList';
import { colors } from '@/shell/base/theme';
import { carriesNothing } from '@/stores/certification/loadLimits';
import { cleanPlate } from '@/utils/cleanInput';
import { quotient } from '@/utils/decimal';

/** The vehicles, or the trailers, of which one is to be a driver's default. */
export abstract class DefaultChoice<Props extends { driverPhone?: string }> extends BasePage<Props> {
  protected abstract readonly title: string;
  protected abstract readonly isHead: boolean;
  protected abstract choose(vehicle: DefCarItem): void;

  private readonly choices = new LiveList<DefCarItem>({
    pageSize: PageSize.short,
    request: async ({ filter, skipCount, maxResultCount }) => {
      const { driverPhone: loginAccountName } = this.props;
      // Without an account the platform would list everybody's vehicles.
      if (!loginAccountName) return void Toast.fail(t('labels.reloadAccount' /* 账号信息尚未加载，请返回后重试 */));
      const asked = { loginAccountName, isHead: this.isHead, skipCount, maxResultCount };
      return AuthApi.getCarService().getDefCarList({ plateNumber: cleanPlate(filter.key), ...asked });
    },
    keyOf: ({ carId }) => carId,
    // A new message may mean that a vehicle has been reviewed.
    events: ['newMessage'],
  });

  override initData() {
    this.disposeOnUnmount(...this.choices.watch(this));
  }

  override renderView() {
    return (
      <Page titleBar={{ title: this.title }} isScrolled={false}>
        <CommonList
          list={this.choices}
          isShowSearch
          searchContainerStyle={styles.search}
          placeholder={t('mine.def_113' /* 请输入车牌号 */)}
          separator={null}
          renderItem={this.renderChoice}
        />
      </Page>
    );
  }

  private readonly renderChoice = ({ item }: ListItem<DefCarItem>) => (
    <VehicleRow
      vehicle={item}
      // Unlike other lists, this one gives the load in kilograms.
      facts={vehicleFacts({ ...item, carryCapacity: quotient(item.carryCapacity, 1000) })}
      testID={`choice-${item.plateNumber}`}
    >
      <CardButton type="main" text={t('mine.can_79' /* 确定 */)} onClick={() => this.choose(item)} />
    </VehicleRow>
  );
}

/** Tells the driver of a vehicle that can carry nothing. */
export function checkLoad({ carryCapacity }: DefCarItem) {
  const isCarrying = !carriesNothing(carryCapacity);
  if (!isCarrying) Toast.fail(t('appDriverHint:toast.carLoadTips' /* 车辆载重不能为0 */));
  return isCarrying;
}

const styles = StyleSheet.create({
  search: { marginHorizontal: -space.l, paddingHorizontal: space.l, backgroundColor: colors.white },
});
