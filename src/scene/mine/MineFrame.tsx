import { space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Page } from '@/components/Page';
import { MineHead } from './MineHead';
import type { MineTab } from './MineTab';
import { WalletCard } from './WalletCard';

/** The beginning of the My tab in both templates. The children are its further blocks. */
export const MineFrame = ({ tab, children }: { tab: MineTab; children: ReactNode }) => (
  <Page onRefresh={tab.pull}>
    <MineHead tab={tab} />
    <View style={styles.blocks}>
      <WalletCard askToBindCard={tab.showBindBankPop} />
      {children}
    </View>
  </Page>
);

const styles = StyleSheet.create({
  blocks: { rowGap: space.m, paddingHorizontal: space.l, paddingBottom: space.l },
});
