import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, OnceTouch, space } from 'orvik-app-basic-module';
import {
  CommonList,
  type CommonListProps,
  HEAD_LINE_HEIGHT,
  type PagedQuery,
  PILL_HEIGHT,
} from 'orvik-app-basic-module/list';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { ChipPanel } from '@/components/Chips';
import { LIST_CARD_HEIGHT } from '@/components/cards/ListCard';
import type { ScrambleOrder } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';

interface Filtered {
  isFilterOpen: boolean;
  showFilter(isOpen: boolean): void;
  /** The name of what alone is shown; nothing while all is. */
  shownKind: string | undefined;
}

interface FilteredListProps extends CommonListProps<ScrambleOrder> {
  list: PagedQuery<ScrambleOrder> & Filtered;
  /** False: neither the search box nor the filter's button is drawn. */
  isShowSearch: boolean;
  filterTitle: string;
  chips: ReactNode;
}

/** A list of orders below its days, its search box and the button that drops its chips. */
export const FilteredList = observer(({ list, isShowSearch, filterTitle, chips, ...others }: FilteredListProps) => (
  <View style={styles.fill}>
    <CommonList
      list={list}
      isShowSearch={isShowSearch}
      endView={isShowSearch && <FilterButton list={list} title={filterTitle} />}
      separator={null}
      estimatedItemSize={LIST_CARD_HEIGHT}
      {...others}
    />
    {list.isFilterOpen && (
      <ChipPanel top={isShowSearch ? 2 * HEAD_LINE_HEIGHT : 0} onClose={() => list.showFilter(false)}>
        {chips}
      </ChipPanel>
    )}
  </View>
));

/** While it filters, it says by what: fewer orders must not pass for all that there are. */
const FilterButton = observer(({ list, title }: { list: Filtered; title: string }) => {
  const { shownKind, isFilterOpen } = list;
  return (
    <OnceTouch
      style={styles.touch}
      aria-label={[title, shownKind].filter(Boolean).join(' ')}
      aria-expanded={isFilterOpen}
      onceTouchTime={BOUNCE_TIME}
      onPress={() => list.showFilter(!isFilterOpen)}
    >
      <View style={[styles.pill, shownKind && styles.filtering]}>
        <Text style={shownKind ? styles.kind : textStyles.label} numberOfLines={1}>
          {shownKind ?? title}
        </Text>
        <Arrow to="down" size={10} color={shownKind && colors.themeText} />
      </View>
    </OnceTouch>
  );
});

const styles = StyleSheet.create({
  fill: { flex: 1 },
  touch: { minHeight: HEAD_LINE_HEIGHT, justifyContent: 'center' },
  pill: {
    minHeight: PILL_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: space.xs,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderRadius: PILL_HEIGHT / 2,
    borderColor: colors.pill,
    backgroundColor: colors.pill,
  },
  filtering: { borderColor: colors.theme, backgroundColor: colors.themePale },
  kind: { ...textStyles.link, fontWeight: 'bold' },
});
