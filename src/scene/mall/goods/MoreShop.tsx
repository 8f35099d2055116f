import { BOUNCE_TIME, OnceTouch, px2dp, px2sp, space } from 'orvik-app-basic-module';
import { SearchInput } from 'orvik-app-basic-module/list';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { Page } from '@/components/Page';
import { barOnTheme } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import type { GoodsClassifyItem, Id } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { ShopApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { keepFresh } from '@/shell/base/reloads';
import { colors, textStyles } from '@/shell/base/theme';
import { GoodsGrid } from './GoodsGrid';
import { goodsOnSale, type MallFilter } from './goodsOnSale';

/** All goods, by name and by class. */
export default class MoreShop extends BasePage {
  private readonly classes = new NeededRecord(() =>
    ShopApi.getIntegralMallService().integralGoodsClassify_List({ showDisabled: false, ...WHOLE_LIST }),
  );

  private readonly goods = goodsOnSale(() => this.classes.missing?.retry());

  override initData() {
    this.disposeOnUnmount(...keepFresh(this, ['priceChanged'], this.goods));
  }

  private readonly filterBy = (field: keyof MallFilter) => (value: Id) => {
    if (value !== this.goods.filter[field]) this.goods.setFilter({ [field]: value });
  };

  override renderView() {
    const rightTitle = t('MoreShop.IntegralShopHeader.row17' /* 我的订单 */);
    return (
      <Page
        picture={{ source: Images.shop.integral_top_img, height: AppGlobal.StatusBarHeight + px2dp(178) }}
        titleBar={{ ...barOnTheme, rightTitle, onRight: () => Actions.push('MyOrder') }}
        isScrolled={false}
      >
        <SearchInput
          placeholder={t('MoreShop.IntegralShopHeader.row31' /* 搜索 */)}
          search={this.filterBy('goodsName')}
          containerStyle={styles.search}
        />
        <ShopClassCard
          classes={[
            { id: '', classifyName: t('MoreShop.ShopClassCard.row11' /* 全部 */) },
            ...(this.classes.value?.items ?? []),
          ]}
          selected={this.goods.filter.goodsClassifyId}
          onChange={this.filterBy('goodsClassifyId')}
        />
        <GoodsGrid goods={this.goods} />
      </Page>
    );
  }
}

interface ShopClassCardProps {
  classes: readonly GoodsClassifyItem[];
  selected: Id | undefined;
  onChange(id: Id): void;
}

const ShopClassCard = ({ classes, selected, onChange }: ShopClassCardProps) => (
  <View style={styles.classes} role="radiogroup">
    <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled">
      {classes.map(({ id, classifyName }) => (
        <OnceTouch
          key={id}
          role="radio"
          aria-checked={id === selected}
          style={styles.chip}
          onceTouchTime={BOUNCE_TIME}
          onPress={() => onChange(id)}
        >
          <Text style={id === selected ? styles.chosen : styles.other}>{classifyName}</Text>
        </OnceTouch>
      ))}
    </ScrollView>
    <Arrow color={colors.onTheme} />
  </View>
);

const styles = StyleSheet.create({
  search: { marginHorizontal: space.l },
  classes: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.s, paddingRight: space.l },
  chip: { justifyContent: 'center', minHeight: 44, paddingHorizontal: space.m },
  chosen: { ...textStyles.title, fontSize: px2sp(17), color: colors.onTheme },
  other: { ...textStyles.body, color: colors.onTheme },
});
