import { OnceTouch, px2dp, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { OilStationItem } from '@/model/api';
import { getFuel } from '@/scene/oil/fuels';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { keepFresh } from '@/shell/base/reloads';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles, whiteCard } from '@/shell/base/theme';
import { captioned } from '@/utils/values';
import { FilterPanel, OilStationFilterBar } from './StationFilters';
import { StationList } from './StationList';
import { Discount, guidePrice, Logo, Navigation, perLitre, stationStyles } from './stationParts';

const PICTURE = /\.(jpe?g|png)/;

export default class OilStationList extends BasePage<SceneProps<'OilStationList'>> {
  private readonly list = new StationList(this.props);

  override initData() {
    this.disposeOnUnmount(...keepFresh(this, ['priceChanged'], this.list));
  }

  override renderView() {
    const { list } = this;
    return (
      <Page titleBar={{ title: t('mine.oil_17' /* 油站列表 */), isShowGradient: true }} isScrolled={false}>
        <OilStationFilterBar list={list} />
        <View style={styles.fill}>
          <CommonList
            list={list}
            isShowSearch
            placeholder={t('receipt.ent_270' /* 请输入关键词进行搜索 */)}
            renderItem={this.renderStation}
            separator={null}
            estimatedItemSize={px2dp(140)}
            testID="stations"
          />
          <FilterPanel list={list} />
        </View>
      </Page>
    );
  }

  private readonly renderStation = ({ item: station }: ListItem<OilStationItem>) => {
    const fuelName = this.list.chosen('fuel_name');
    const fuel = getFuel(station.fuels, fuelName);
    const open = () => Actions.push('OilStationDetail', { itemData: station, fuelName });
    return (
      <View style={styles.card} testID="station">
        <OnceTouch style={styles.facts} onPress={open}>
          <View style={styles.offer}>
            <Logo uri={PICTURE.test(station.logo ?? '') ? station.logo : undefined} />
            <Text style={styles.price}>{perLitre(fuel?.fmt_price_after_rate)}</Text>
          </View>
          <View style={stationStyles.column}>
            <Text style={textStyles.title}>{station.stationName}</Text>
            <Text style={textStyles.label}>{station.address}</Text>
            <View style={stationStyles.wrapping}>
              <Text style={textStyles.note}>{captioned(t('labels.fuelGrade' /* 类型标号： */), fuel?.fuel_name)}</Text>
              <Text style={textStyles.note}>{guidePrice(fuel)}</Text>
            </View>
            <Discount fuel={fuel} />
          </View>
        </OnceTouch>
        <Navigation station={station} />
      </View>
    );
  };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: {
    ...whiteCard,
    flexDirection: 'row',
    marginTop: 0,
    marginBottom: space.s,
    padding: 0,
    paddingRight: space.s,
  },
  facts: { ...stationStyles.row, flex: 1, padding: space.m, paddingRight: space.xs },
  offer: { alignItems: 'center', gap: space.s, maxWidth: '35%' },
  price: { ...textStyles.price, textAlign: 'center' },
});
