import { observer } from 'mobx-react-lite';
import { px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ShownGoods } from '@/components/cards/data/GoodsTextUtils';
import { getPrice } from '@/components/cards/data/price';
import { withUnit } from '@/components/cards/data/texts';
import { t } from '@/i18n/I18nManager';
import type { Num } from '@/model/api';
import { colors } from '@/shell/base/theme';

export const Tags = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/** Nothing for an empty text. */
export const Tag = ({ text }: { text?: Num | false | null }) => (text ? <Text style={styles.tag}>{text}</Text> : null);

/** Highlighted. Commas part the text into several tags. */
const MainTags = ({ text }: { text?: string | null }) =>
  text
    ?.split(',')
    .filter(Boolean)
    .map((part, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two tags may have the same text.
      <Text key={position} style={[styles.tag, styles.mainTag]}>
        {part}
      </Text>
    ));

interface GoodsTagsProps {
  goods: ShownGoods;
  /** Stands at the right end of the price's line. */
  corner?: ReactNode;
  /** Further tags. */
  children?: ReactNode;
}

/** The price, and below it what is carried and in what. */
export const GoodsTags = observer(({ goods, corner, children }: GoodsTagsProps) => {
  // The price follows the operator's setting for decimals, which may come after the list.
  const price = getPrice(Boolean(goods.isTransportPriceShow), goods);
  return (
    <>
      {price || corner ? (
        <View style={styles.priceLine}>
          {price ? (
            <Text style={styles.priceText}>
              ¥ <Text style={styles.price}>{price}</Text>
              {goods.priceUnit_txt}
            </Text>
          ) : null}
          {corner}
        </View>
      ) : null}
      <Tags>
        <MainTags text={goods.goodsName} />
        {goods.carLength ? <MainTags text={goods.carLength + t('components.car_42' /* 米 */)} /> : null}
        <MainTags text={goods.carTypeName} />
        <Tag text={withUnit(goods.planQty, goods.unit)} />
        {children}
      </Tags>
    </>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: space.xs, marginTop: space.s },
  priceLine: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    marginTop: space.s,
    marginBottom: -space.xs,
  },
  priceText: { fontSize: px2sp(12), color: colors.alert },
  price: { fontSize: px2sp(20), fontWeight: 'bold' },
  tag: {
    maxWidth: '100%',
    paddingHorizontal: space.s,
    paddingVertical: px2dp(2),
    borderRadius: radius.tag,
    overflow: 'hidden',
    backgroundColor: colors.separator,
    fontSize: px2sp(12),
    // A tag without Chinese would be lower than its neighbours.
    lineHeight: px2sp(16),
    color: colors.textSoft,
  },
  mainTag: { backgroundColor: colors.themePale, color: colors.themeText },
});
