import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { type Bill, BillPriceUtils } from '@/components/cards/data/BillPriceUtils';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { textStyles, whiteCard } from '@/shell/base/theme';
import { captioned } from '@/utils/values';

interface BillCardProps {
  bill: Bill;
  onPress: (bill: Bill) => void;
}

/** One settlement of the bill tab. */
export const BillCard = observer(({ bill, onPress }: BillCardProps) => {
  const payName = BillPriceUtils.toPayName(bill);
  return (
    <OnceTouch style={styles.card} onPress={() => onPress(bill)}>
      <View style={styles.line}>
        <Picture source={Images.common.bill_list_icon} style={styles.icon} />
        <Text style={[textStyles.title, styles.wide]}>
          {bill.consignmentCount ?? 0}
          {t('BillPage.row212' /* 笔运单 */)}
          {bill.isAdjustment && t('BillPage.row213' /* (有调账) */)}
        </Text>
        <Text style={[styles.price, { color: BillPriceUtils.toPriceColor(bill) }]}>{BillPriceUtils.toPrice(bill)}</Text>
      </View>
      <View style={[styles.line, styles.wrapping]}>
        <Text style={textStyles.note}>
          {captioned(`${BillPriceUtils.toNumCodeName(bill)}：`, bill.settleAccountNo)}
        </Text>
        <Text style={textStyles.note}>
          {bill.payWay_Text}
          {payName ? `(${payName})` : ''}
        </Text>
      </View>
      <Text style={textStyles.note}>{bill.payDate}</Text>
    </OnceTouch>
  );
});

const styles = StyleSheet.create({
  card: { ...whiteCard, marginTop: 0, rowGap: space.s },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  wrapping: { flexWrap: 'wrap', justifyContent: 'space-between' },
  wide: { flex: 1 },
  icon: { width: px2dp(18), height: px2dp(18) },
  price: { fontSize: px2sp(17), fontWeight: 'bold' },
});
