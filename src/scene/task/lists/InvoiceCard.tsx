import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { balanceText } from '@/shell/settings/NumberFormat';
import type { Invoice } from '@/stores/tax/invoices';
import { quotient } from '@/utils/decimal';
import { captioned } from '@/utils/values';

export const InvoiceCard = ({ item }: { item: Invoice }) => (
  <View role="article" style={styles.card}>
    <Text style={textStyles.body}>
      {`${t('components.inv_25' /* 发票编号 */)}：`}
      <Text style={styles.code}>{item.driverInvoiceCode}</Text>
    </Text>
    <Text style={textStyles.body}>{labelled('components.inv_26' /* 受票方 */, item.invoiceReceiverName)}</Text>
    <Text style={textStyles.body}>{labelled('components.inv_27' /* 发票税率 */, item.taxRate)}</Text>
    <Text style={textStyles.body}>
      {labelled('components.inv_28' /* 价税合计金额 */, yuan(item.totalAmountIncludeTax))}
    </Text>
    <Text style={textStyles.body}>
      {`${labelled('components.inv_30' /* 税额 */, yuan(item.taxAmount))}    ${labelled('components.inv_31' /* 金额 */, yuan(item.totalAmount))}`}
    </Text>
  </View>
);

const labelled = (label: TextKey, value: string | number | undefined) => captioned(`${t(label)}：`, value);

const yuan = (cents: number | undefined) => balanceText(quotient(cents, 100));

const styles = StyleSheet.create({
  card: { ...whiteCard, rowGap: space.s },
  code: { color: colors.alert },
});
