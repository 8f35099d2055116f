import { px2dp } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyStateEnum, EmptyStateView } from '@/components/EmptyStateView';
import type { SettleAccountItem } from '@/model/api';
import { BillCard } from './BillCard';
import type { BillList } from './BillList';

interface BillsProps {
  bills: BillList;
  /** Between two cards. */
  gap: number;
}

/** The settlements of the chosen payer below their month. */
export const Bills = memo(({ bills, gap }: BillsProps) => (
  <CommonList
    list={bills}
    renderItem={({ item }: ListItem<SettleAccountItem>) => (
      <View style={{ paddingBottom: px2dp(gap) }}>
        <BillCard bill={item} onPress={bills.openBill} />
      </View>
    )}
    createKey={({ item }: ListItem<SettleAccountItem>) => item.jsId}
    emptyView={() => (
      <View style={styles.belowHead}>
        <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Bill_Data, onClick: bills.refresh }} />
      </View>
    )}
    separator={null}
  />
));

// The first bills lie over the head's picture, on which no words could be read.
const styles = StyleSheet.create({ belowHead: { paddingTop: px2dp(64) } });
