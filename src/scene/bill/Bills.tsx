import { px2dp, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Bill } from '@/components/cards/data/BillPriceUtils';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import { BillCard } from './BillCard';
import type { BillList } from './BillList';

/** The settlements of the chosen payer below their month. */
export const Bills = memo(({ bills }: { bills: BillList }) => (
  <CommonList
    list={bills}
    renderItem={({ item }: ListItem<Bill>) => (
      <View style={styles.place}>
        <BillCard bill={item} onPress={bills.openBill} />
      </View>
    )}
    header={() => bills.rows.length === 0 && <View style={styles.restOfHead} />}
    isShowEmptyWithHeader
    emptyView={() => (
      <EmptyStateView
        defaultConfig={{ type: EmptyStateEnum.No_Bill_Data, title: bills.emptyText, onClick: bills.refresh }}
      />
    )}
    separator={null}
  />
));

const styles = StyleSheet.create({
  place: { paddingBottom: space.s },
  // The text that there are no bills needs this gap: on the head's picture nobody could read it.
  restOfHead: { height: px2dp(64) },
});
