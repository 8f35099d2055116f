import { observer } from 'mobx-react-lite';
import { px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import {
  handleBillAddressCardCardData,
  handleBillPriceCardCardData,
  handleBillRemarksCardCardData,
} from '@/components/cards/data/billCards';
import { Address } from '@/components/cards/rows/addresses';
import { Tag, Tags } from '@/components/cards/rows/tags';
import { t } from '@/i18n/I18nManager';
import type { ReceiveMoneyItem } from '@/model/api';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { moneyText } from '@/shell/settings/NumberFormat';
import { captioned } from '@/utils/values';

interface ReceivableProps {
  waybill: ReceiveMoneyItem;
  /** The card is shown as a part of one settlement, not among what is still owed. */
  isSettled: boolean;
}

/** A waybill with what has been paid for it, and what has not. */
export const ReceivableCard = ({ waybill, isSettled }: ReceivableProps) => (
  <View role="listitem" style={styles.card}>
    <BillAddressCard waybill={waybill} />
    <BillPriceCard waybill={waybill} isSettled={isSettled} />
    <RemarksCard waybill={waybill} />
  </View>
);

const BillAddressCard = observer(({ waybill }: Pick<ReceivableProps, 'waybill'>) => {
  const card = handleBillAddressCardCardData(waybill);
  if (!card) return null;
  const receipt =
    card.returnTime && ` · ${card.returnTime} ${t('BillReceivablesDetails.BillAddressCard.row29' /* 回单 */)}`;
  return (
    <View>
      <Text style={textStyles.note}>
        {card.codeNum} : {card.number}
        {receipt}
      </Text>
      <View style={styles.route}>
        <Address name={card.provideCompanyName} />
        <Address isEnd name={card.provideAddress} />
      </View>
      <Tags>
        <Tag text={card.goodsName} />
        <Tag text={card.weight} />
        <Tag text={card.isTransportPriceShow && card.price} />
        <Tag text={card.mileage} />
      </Tags>
    </View>
  );
});

const BillPriceCard = observer(({ waybill, isSettled }: ReceivableProps) => {
  const card = handleBillPriceCardCardData(waybill, isSettled);
  if (!card) return null;
  const { title, value, color, rest } = isSettled
    ? {
        title: card.payWayStr,
        value: card.price,
        color: card.color,
        rest: captioned(
          `${t('BillReceivablesDetails.BillPriceCard.row31_2' /* 待收款 */)}：`,
          moneyText(card.nonSettleMoney),
        ),
      }
    : {
        title: t('BillReceivablesDetails.BillPriceCard.row25' /* 待收款 */),
        value: moneyText(card.nonSettleMoney),
        color: colors.themeText,
        rest: captioned(
          `${t('BillReceivablesDetails.BillPriceCard.row31_1' /* 已收款 */)}：`,
          moneyText(card.carrierAlreadyPayMoney),
        ),
      };
  const total = captioned(t('BillReceivablesDetails.BillPriceCard.row35' /* 运费总价： */), moneyText(card.realPaymen));
  return (
    <View style={styles.panel}>
      <Text style={textStyles.body}>
        {title && `${title}：`}
        <Text style={[styles.price, { color }]}>{value}</Text>
      </Text>
      <View style={styles.amounts}>
        <Text style={textStyles.label}>{captioned('· ', rest)}</Text>
        <Text style={textStyles.label}>{captioned('· ', total)}</Text>
      </View>
    </View>
  );
});

function RemarksCard({ waybill }: Pick<ReceivableProps, 'waybill'>) {
  const remark = handleBillRemarksCardCardData(waybill)?.carrierRemark;
  if (!remark) return null;
  return (
    <View style={styles.remarks}>
      <Text style={textStyles.label}>{t('BillReceivablesDetails.RemarksCard.row16' /* 备注 */)}</Text>
      <Text style={styles.remark}>{remark}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...whiteCard, rowGap: space.m },
  route: { marginTop: space.s },
  panel: { padding: space.m, rowGap: space.s, borderRadius: radius.card, backgroundColor: colors.page },
  price: { fontSize: px2sp(17), fontWeight: 'bold' },
  amounts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: space.s },
  remarks: { flexDirection: 'row', columnGap: space.s },
  remark: { ...textStyles.label, flex: 1 },
});
