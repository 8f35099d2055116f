import { px2sp, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { InfoRows, type InfoRowsProps } from '@/components/InfoRows';
import { ETransactionStatus } from '@/model/BillEnums';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';

interface ReceiptProps extends Pick<InfoRowsProps, 'rows'> {
  /** Names the amount. */
  title: string;
  amount: string;
  logo?: ReactNode;
}

/** One movement of money: how much, and its facts. */
export const Receipt = ({ title, amount, logo, rows }: ReceiptProps) => (
  <View style={styles.card}>
    {logo}
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.amount}>{amount}</Text>
    <InfoRows rows={rows} align="right" />
  </View>
);

/** Whatever has neither succeeded nor failed is under way. */
export function statusColor(status: string | undefined) {
  if (status === ETransactionStatus.成功) return colors.start;
  return status === ETransactionStatus.失败 ? colors.alert : colors.themeText;
}

const styles = StyleSheet.create({
  card: { ...whiteCard, marginHorizontal: space.l },
  title: { ...textStyles.label, marginTop: space.l, textAlign: 'center' },
  amount: { marginBottom: space.xl, textAlign: 'center', fontSize: px2sp(32), fontWeight: 'bold', color: colors.text },
});
