import { space, Toast } from 'orvik-app-basic-module';
import { CommonList, PageSize } from 'orvik-app-basic-module/list';
import { StyleSheet } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Page } from '@/components/Page';
import { VehicleRow, vehicleFacts } from '@/components/vehicle/VehicleRow';
import { t } from '@/i18n/I18nManager';
import type { DefCarItem } from '@/model/api';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { DriverList } from '@/shell/base/DriverList';
import { colors } from '@/shell/base/theme';
import { carriesNothing } from '@/stores/certification/loadLimits';
import { quotient } from '@/utils/decimal';
import { typedPlate } from '@/utils/typedTexts';

interface DefaultChoiceProps {
  title: string;
  driverPhone: string | undefined;
  isHead: boolean;
  onChoose(vehicle: DefCarItem): void;
}

/** The vehicles, or the trailers, of which one is to be a driver's default. */
export class DefaultChoice extends BasePage<DefaultChoiceProps> {
  private readonly choices = choicesOf(this.props.driverPhone, this.props.isHead);

  override initData() {
    this.whenGone(...this.choices.watch(this));
  }

  override renderView() {
    const { title, onChoose } = this.props;
    return (
      <Page titleBar={{ title }} isScrolled={false}>
        <CommonList
          list={this.choices}
          isShowSearch
          searchContainerStyle={styles.search}
          placeholder={t('mine.def_113' /* 请输入车牌号 */)}
          separator={null}
          renderItem={({ item }) => <ChoiceCard vehicle={item} onChoose={() => onChoose(item)} />}
        />
      </Page>
    );
  }
}

/** Tells the driver of a vehicle that can carry nothing. */
export function checkLoad({ carryCapacity }: DefCarItem) {
  const isCarrying = !carriesNothing(carryCapacity);
  if (!isCarrying) Toast.fail(t('appDriverHint:toast.carLoadTips' /* 车辆载重不能为0 */));
  return isCarrying;
}

const choicesOf = (loginAccountName: string | undefined, isHead: boolean) =>
  new DriverList<DefCarItem>({
    pageSize: PageSize.short,
    request: async ({ filter, skipCount, maxResultCount }) => {
      // Without an account the platform would list everybody's vehicles.
      if (!loginAccountName) return void Toast.fail(t('labels.reloadAccount' /* 账号信息尚未加载，请返回后重试 */));
      const asked = { plateNumber: typedPlate(filter.key), loginAccountName, isHead, skipCount, maxResultCount };
      return AuthApi.getCarService().getDefCarList(asked);
    },
    keyOf: ({ carId }) => carId,
    // A message may tell of a review.
    events: ['newMessage'],
  });

const ChoiceCard = ({ vehicle, onChoose }: { vehicle: DefCarItem; onChoose(): void }) => (
  <VehicleRow
    vehicle={vehicle}
    // Unlike other lists, this one gives the load in kilograms.
    facts={vehicleFacts({ ...vehicle, carryCapacity: quotient(vehicle.carryCapacity, 1000) })}
    testID={`choice-${vehicle.plateNumber}`}
  >
    <CardButton type="main" text={t('mine.can_79' /* 确定 */)} onClick={onChoose} />
  </VehicleRow>
);

const styles = StyleSheet.create({
  search: { marginHorizontal: -space.l, paddingHorizontal: space.l, backgroundColor: colors.white },
});
