import { BOUNCE_TIME, OnceTouch, space, Toast } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PageSize, SearchInput } from 'orvik-app-basic-module/list';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Page } from '@/components/Page';
import { VehicleRow } from '@/components/vehicle/VehicleRow';
import { t } from '@/i18n/I18nManager';
import type { NoUseCarRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { Images } from '@/shell/base/Images';
import { LiveList } from '@/shell/base/LiveList';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { colors, textStyles } from '@/shell/base/theme';
import { fleetChange } from '@/stores/fleet/fleetChange';
import { hasAnyCar } from '@/stores/fleet/lookUps';
import { cleanPlate } from '@/utils/cleanInput';

/** A leader takes vehicles that belong to no fleet into his own. */
export default class AddCarPage extends BasePage {
  private readonly freeCars = new LiveList<NoUseCarRecord>({
    request: ({ filter, skipCount, maxResultCount }) =>
      AuthApi.getCarService().getNoUseCarList({ plateNumber: cleanPlate(filter.key), skipCount, maxResultCount }),
    pageSize: PageSize.usual,
    events: ['refreshLiseter'],
  });
  /** One runner for each vehicle, by its id: on a slow line the leader can add the next one meanwhile. */
  private readonly additions = new Map<string, RequestRunner>();
  private searchText = '';

  override initData() {
    this.disposeOnUnmount(...this.freeCars.watch(this));
  }

  override renderView() {
    return (
      <Page titleBar={{ title: t('car_leader.add_95' /* 添加车辆 */) }} isScrolled={false}>
        <View style={styles.searchBar}>
          <SearchInput
            placeholder={t('car_leader.add_97' /* 请输入车牌号 */)}
            containerStyle={styles.box}
            changeText={this.keepText}
          />
          <OnceTouch style={styles.search} onceTouchTime={BOUNCE_TIME} onPress={this.search}>
            <Text style={textStyles.link}>{t('components.sea_64' /* 搜索 */)}</Text>
          </OnceTouch>
        </View>
        <CommonList list={this.freeCars} renderItem={this.renderCar} separator={null} />
      </Page>
    );
  }

  private readonly renderCar = ({ item }: ListItem<NoUseCarRecord>) => (
    <VehicleRow vehicle={item}>
      <IconButton
        icon={Images.common.icon_add}
        label={t('car_leader.myc_198' /* 添加 */)}
        onPress={() => this.add(item.id)}
      />
    </VehicleRow>
  );

  private readonly keepText = (text: string) => {
    this.searchText = text;
  };

  private readonly search = () => {
    Keyboard.dismiss();
    this.freeCars.search(this.searchText);
  };

  private add(carId: string) {
    const addition = this.additions.get(carId) ?? new RequestRunner();
    this.additions.set(carId, addition);
    void addition.run(() =>
      fleetChange({
        send: () => AuthApi.getCarService().createAvailableCar(carId),
        isMade: () => hasAnyCar([carId]),
        done() {
          Toast.success(t('appDriverHint:toast.addSuccess' /* 添加成功 */));
          AppEventEmitter.emit('refreshLiseter');
        },
      }),
    );
  }
}

const styles = StyleSheet.create({
  searchBar: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.l, backgroundColor: colors.white },
  box: { flex: 1 },
  search: { minHeight: 44, justifyContent: 'center', paddingHorizontal: space.l },
});
