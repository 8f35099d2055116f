import { px2dp } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PagedQuery } from 'orvik-app-basic-module/list';
import { Image, StyleSheet, Text, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { BoundCar } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { session } from '@/shell/base/session';
import { colors, textStyles } from '@/shell/base/theme';
import { getPlateColor } from '@/stores/certification/plates';
import { BadgeCounter } from '@/stores/notices/BadgeCounter';
import { cardStyles } from './cardParts';

/** Other people's vehicles that the platform has bound to the driver. */
export default class CarRelationList extends BasePage {
  private readonly cars = new PagedQuery<BoundCar>({
    request: async ({ skipCount, maxResultCount }) => {
      const page = await session.during(AuthApi.getCarService().getDriverBindCar({ skipCount, maxResultCount }));
      BadgeCounter.setCarListCount(page?.totalCount);
      return page;
    },
  });

  renderView() {
    return (
      <Page titleBar={{ title: t('mine.car_65' /* 关联车辆 */) }} isScrolled={false}>
        <CommonList list={this.cars} separator={null} createKey={keyOf} renderItem={renderRow} />
      </Page>
    );
  }
}

const keyOf = ({ item }: ListItem<BoundCar>) => item.carId;

function renderRow({ item: { carId, plateNumber, color, isStart } }: ListItem<BoundCar>) {
  const plate = getPlateColor(color);
  return (
    <View style={[cardStyles.card, cardStyles.row]}>
      <Image source={plate.img} style={styles.plate} resizeMode="contain" />
      <View style={[cardStyles.row, cardStyles.wrapping, cardStyles.fill]}>
        <Text style={textStyles.title}>{plateNumber}</Text>
        <Text style={[textStyles.value, { color: plate.bgColor }]}>{color}</Text>
        {!isStart && <Text style={styles.disabled}>{t('mine.car_32' /* 车辆已禁用 */)}</Text>}
      </View>
      <CardButton
        type="themed"
        text={t('mine.car_35' /* 查看 */)}
        onClick={() => Actions.push('CarRelationDetail', { carId })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  plate: { width: px2dp(40), height: px2dp(40) },
  disabled: { ...textStyles.value, color: colors.warning },
});
