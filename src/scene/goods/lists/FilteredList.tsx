import { observer } from 'mobx-react-lite';
import { CommonList, type CommonListProps, HEAD_LINE_HEIGHT, type PagedQuery } from 'orvik-app-basic-module/list';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChipPanel } from '@/components/Chips';
import { LIST_CARD_HEIGHT } from '@/components/cards/ListCard';
import { FilterPill } from '@/components/FilterPill';
import type { ScrambleOrder } from '@/model/api';

interface Filtered {
  isFilterOpen: boolean;
  showFilter(isOpen: boolean): void;
  /** The name of the kind that the filter shows; nothing while it shows all. */
  shownKind: string | undefined;
}

interface FilteredListProps extends CommonListProps<ScrambleOrder> {
  list: PagedQuery<ScrambleOrder> & Filtered;
  /** False: neither the search box nor the filter's button is drawn. */
  isShowSearch: boolean;
  filterTitle: string;
  chips: ReactNode;
}

/** A list of orders. Above it stand its days, its search box, and the button that unfolds the filter's chips. */
export const FilteredList = observer(({ list, isShowSearch, filterTitle, chips, ...others }: FilteredListProps) => (
  <View style={styles.fill}>
    <CommonList
      list={list}
      isShowSearch={isShowSearch}
      endView={
        isShowSearch && (
          <FilterPill
            title={filterTitle}
            chosen={list.shownKind}
            isOpen={list.isFilterOpen}
            onPress={() => list.showFilter(!list.isFilterOpen)}
          />
        )
      }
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

const styles = StyleSheet.create({ fill: { flex: 1 } });
