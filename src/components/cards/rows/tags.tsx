import { px2dp, px2sp } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import type { Num } from '../../../model/api';
import { colors } from '../../../shell/base/theme';

/** A main tag is highlighted, and commas part it into several. What is empty is left out. */
export type LabelElement = Num | { name?: string; isMain: true } | false | null | undefined;

interface LabelProps {
  value: readonly LabelElement[];
}

const tagsOf = (elements: readonly LabelElement[]) =>
  elements
    .flatMap((element) =>
      element && typeof element === 'object'
        ? (element.name ?? '').split(',').map((text) => ({ text, isMain: true }))
        : { text: String(element || ''), isMain: false },
    )
    .filter(({ text }) => text);

const Tags = ({ value }: LabelProps) =>
  tagsOf(value).map(({ text, isMain }, position) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two tags may have the same text.
    <Text key={position} style={[styles.tag, isMain && styles.mainTag]}>
      {text}
    </Text>
  ));

export const Label = ({ value }: LabelProps) => (
  <View style={styles.row}>
    <Tags value={value} />
  </View>
);

/** The price, and the tags after it. */
export const BottomGoods = ({
  adPrice,
  priceUnit,
  label,
}: {
  adPrice?: Num;
  priceUnit?: string;
  label?: LabelProps;
}) => (
  <View style={styles.row}>
    {Boolean(adPrice) && (
      <Text style={styles.priceLine}>
        ¥ <Text style={styles.price}>{adPrice}</Text>
        {priceUnit}
      </Text>
    )}
    {label && <Tags {...label} />}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: px2dp(5), marginTop: px2dp(8) },
  priceLine: { marginRight: px2dp(3), fontSize: px2sp(11), color: colors.alert },
  price: { fontSize: px2sp(18), fontWeight: 'bold' },
  tag: {
    maxWidth: '100%',
    paddingHorizontal: px2dp(6),
    paddingVertical: px2dp(2),
    borderRadius: 3,
    overflow: 'hidden',
    backgroundColor: colors.separator,
    fontSize: px2sp(11),
    // A tag without Chinese would be lower than its neighbours.
    lineHeight: px2sp(16),
    color: colors.textSoft,
  },
  mainTag: { backgroundColor: colors.themePale, color: colors.themeText },
});
