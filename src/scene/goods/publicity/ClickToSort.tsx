import { BOUNCE_TIME, OnceTouch, Picture, px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';

interface ClickToSortProps<Order> {
  sortTypeList: readonly { name: string; asc: Order; des: Order }[];
  sortType: Order | undefined;
  onClickSort: (order: Order) => void;
}

/** A press sorts upwards by its key, and the next one downwards. */
export function ClickToSort<Order>({ sortTypeList, sortType, onClickSort }: ClickToSortProps<Order>) {
  return (
    <View style={styles.pill}>
      {sortTypeList.map(({ name, asc, des }) => (
        <OnceTouch
          key={name}
          style={styles.key}
          onceTouchTime={BOUNCE_TIME}
          onPress={() => onClickSort(sortType === asc ? des : asc)}
        >
          <Text style={sortType === asc || sortType === des ? textStyles.link : textStyles.label}>{name}</Text>
          <View>
            <Picture source={Images.asc_icon} style={styles.arrow} tintColor={inkOf(sortType === asc)} />
            <Picture source={Images.des_icon} style={styles.arrow} tintColor={inkOf(sortType === des)} />
          </View>
        </OnceTouch>
      ))}
    </View>
  );
}

const inkOf = (isChosen: boolean) => (isChosen ? colors.theme : colors.disabled);

const styles = StyleSheet.create({
  pill: { flexDirection: 'row', paddingHorizontal: space.s, borderRadius: radius.round, backgroundColor: colors.white },
  key: { minHeight: 44, flexDirection: 'row', alignItems: 'center', columnGap: space.xs, paddingHorizontal: space.s },
  arrow: { width: px2dp(8), height: px2dp(8) },
});
