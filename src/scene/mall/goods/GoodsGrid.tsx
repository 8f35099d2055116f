import { observer } from 'mobx-react-lite';
import { OnceTouch, px2dp, radius, screenWidth, space, useScreenWidth } from 'orvik-app-basic-module';
import { CommonList, type ListItem, type PagedQuery } from 'orvik-app-basic-module/list';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { t } from '@/i18n/I18nManager';
import type { IntegralGoodsItem } from '@/model/api';
import { MallPicture } from '@/scene/mall/parts';
import { Actions } from '@/shell/base/Actions';
import { colors, textStyles } from '@/shell/base/theme';
import type { MallFilter } from './goodsOnSale';
import { extraMoney } from './prices';

interface GoodsGridProps {
  goods: PagedQuery<IntegralGoodsItem, MallFilter>;
  header?: () => ReactNode;
}

export const GoodsGrid = ({ goods, header }: GoodsGridProps) => (
  <CommonList
    list={goods}
    numColumns={2}
    isMarginHorizontal={false}
    header={header}
    renderItem={renderItem}
    emptyView={() => (
      <EmptyStateView
        defaultConfig={{
          type: EmptyStateEnum.No_Data,
          title: t('components.emp_13' /* 暂无相关数据 */),
          onClick: goods.refresh,
        }}
      />
    )}
    isShowEmptyWithHeader
    estimatedItemSize={tileWidth(screenWidth) + px2dp(110)}
    testID="mallGoods"
  />
);

const renderItem = (row: ListItem<IntegralGoodsItem>) => <ShopItem {...row} />;

/** The button lies over the tile and not in it: a browser allows no button in a button. */
const ShopItem = observer(({ item, index }: ListItem<IntegralGoodsItem>) => {
  const width = tileWidth(useScreenWidth());
  return (
    <View role="listitem" style={[styles.tile, { width }, index % 2 ? styles.right : styles.left]}>
      <OnceTouch onPress={() => Actions.push('ShopDetails', { item })}>
        <MallPicture file={item.goodsPicture} style={{ width, height: width }} />
        <View style={styles.texts}>
          <Text style={textStyles.body} numberOfLines={1}>
            {item.goodsName}
          </Text>
          <Text style={textStyles.note} numberOfLines={1} aria-hidden>
            {item.goodsName}
          </Text>
          <View style={styles.prices}>
            <Text
              style={textStyles.price}
            >{`${item.exchangeIntegral ?? 0}${t('IntegralShop.ShopItem31' /* 积分 */)}`}</Text>
            {Number(item.extMoney) ? (
              <Text style={styles.money}>{extraMoney(item.extMoney, t('IntegralShop.ShopItem32' /* 元 */))}</Text>
            ) : null}
          </View>
        </View>
      </OnceTouch>
      <View style={styles.corner}>
        <CardButton
          type="main"
          text={t('IntegralShop.ShopItem34' /* 兑换 */)}
          style={styles.button}
          onClick={() => Actions.push('ConfirmOrder', { item })}
        />
      </View>
    </View>
  );
});

const tileWidth = (width: number) => (width - 2 * space.l - space.s) / 2;
const BUTTON_WIDTH = px2dp(52);

const styles = StyleSheet.create({
  tile: {
    marginBottom: space.s,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  left: { marginLeft: space.l },
  right: { alignSelf: 'flex-end', marginRight: space.l },
  texts: { padding: space.s, rowGap: px2dp(2) },
  prices: { justifyContent: 'center', minHeight: Math.max(44, px2dp(44)), paddingRight: BUTTON_WIDTH },
  money: { ...textStyles.body, color: colors.alert },
  corner: { position: 'absolute', right: px2dp(8), bottom: px2dp(8) },
  button: { minWidth: BUTTON_WIDTH, paddingHorizontal: space.xs },
});
