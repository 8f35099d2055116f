import { space, useLatest } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { TickRow } from '@/components/TickRow';
import { t } from '@/i18n/I18nManager';
import { colors, textStyles } from '@/shell/base/theme';
import { type ContractHost, ContractSteps } from './ContractSteps';
import { TickStatus } from './documentTick';

/** The tick for the transport contract. */
export function ContractCard({ style, ...host }: ContractHost & { style?: StyleProp<ViewStyle> }) {
  const latest = useLatest(host);
  const [steps] = useState(() => new ContractSteps(() => latest.current));
  useEffect(() => steps.mount(), [steps]);
  const agree = t('LoadingModal.ContractCard.row133' /* 同意 */);
  const title = t('LoadingModal.ContractCard.row134' /* 《货物运输合同》 */);
  return (
    <View style={style}>
      <TickRow
        label={agree + title}
        isTicked={host.status === TickStatus.ticked}
        onTick={() => steps.tick()}
        link={{ title, open: () => steps.read() }}
      >
        {agree}
      </TickRow>
      <Text style={styles.tip}>*{t('LoadingModal.ContractCard.row137' /* 请确保车载北斗定位设备开启 */)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tip: { ...textStyles.note, paddingHorizontal: space.l, paddingBottom: space.s, color: colors.alert },
});
