import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { CommonList, type CommonListProps, type PagedQuery } from 'orvik-app-basic-module/list';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChipPanel } from '@/components/Chips';
import { LIST_CARD_HEIGHT } from '@/components/cards/ListCard';
import type { ScrambleOrder } from '@/model/api';
import { Images } from '@/shell/base/Images';
import { textStyles } from '@/shell/base/theme';

const HEAD_HEIGHT = 45;

interface FilterPanel {
  isFilterOpen: boolean;
  showFilter(isOpen: boolean): void;
}

interface FilteredListProps extends CommonListProps<ScrambleOrder> {
  list: PagedQuery<ScrambleOrder> & FilterPanel;
  /** False: neither the search box nor the label is drawn. */
  isShowSearch: boolean;
  filterTitle: string;
  chips: ReactNode;
  /** Lies over the rows, and below the chips. */
  children?: ReactNode;
}

/** A list of orders below its days, its search box and the label that drops its chips. */
export const FilteredList = observer(
  ({ list, isShowSearch, filterTitle, chips, children, ...others }: FilteredListProps) => (
    <View style={styles.fill}>
      <CommonList
        list={list}
        isShowSearch={isShowSearch}
        endView={
          isShowSearch && (
            <OnceTouch
              style={styles.label}
              aria-expanded={list.isFilterOpen}
              onceTouchTime={BOUNCE_TIME}
              onPress={() => list.showFilter(!list.isFilterOpen)}
            >
              <Text style={textStyles.label} numberOfLines={1}>
                {filterTitle}
              </Text>
              <Picture source={Images.icon_iconfont_up} style={styles.arrow} resizeMode="contain" />
            </OnceTouch>
          )
        }
        separator={null}
        estimatedItemSize={LIST_CARD_HEIGHT}
        {...others}
      />
      {children}
      {list.isFilterOpen && (
        <ChipPanel top={isShowSearch ? HEAD_HEIGHT : 0} onClose={() => list.showFilter(false)}>
          {chips}
        </ChipPanel>
      )}
    </View>
  ),
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  label: { minWidth: 44, minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  arrow: { width: px2dp(10), height: px2dp(10), marginLeft: space.xs },
});
