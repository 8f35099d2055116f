import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { handleFreightCardData } from '@/components/cards/data/detailCards';
import { getSendInfoData } from '@/components/cards/data/infoRows';
import { DetailCard } from '@/components/DetailCard';
import { InfoRows } from '@/components/InfoRows';
import { t } from '@/i18n/I18nManager';
import type { DriverAppFee, DriverAppFeeItem, TransportFee } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';
import { moneyText } from '@/shell/settings/NumberFormat';
import { captioned } from '@/utils/values';

export const InTransitFeeCard = ({ dataList }: { dataList: readonly TransportFee[] }) =>
  dataList.length > 0 && (
    <DetailCard title={t('components.int_47' /* 在途费用 */)}>
      <InfoRows rows={dataList.map(({ name, fee }) => Boolean(name) && { title: name, value: moneyText(fee) })} />
    </DetailCard>
  );

/** If there are no amounts, no card is drawn, even if there is a remark. */
export function FreightCard({ isPriceShown, freight }: { isPriceShown?: boolean; freight?: DriverAppFee }) {
  const { receivable, waitingCollect, accepted, remarks } = handleFreightCardData(isPriceShown, freight);
  const amounts = getSendInfoData([
    { title: t('components.fre_25' /* 应收运费 */), value: receivable },
    { title: t('components.fre_33' /* 待收运费 */), value: waitingCollect },
    { title: t('components.fre_41' /* 已收运费 */), value: accepted },
  ])
    .filter(({ value }) => Number(value))
    .map((row) => ({ ...row, value: moneyText(row.value) }));
  if (amounts.length === 0) return null;
  return (
    <DetailCard title={t('components.fre_21' /* 运费信息 */)}>
      <InfoRows rows={[...amounts, { title: t('components.fre_50' /* 备 注 */), value: remarks }]} />
    </DetailCard>
  );
}

/** What has been paid to the driver. */
export const ReceiptInfoCard = ({ data }: { data: readonly DriverAppFeeItem[] }) =>
  data.length > 0 && (
    <DetailCard title={t('components.rec_32' /* 收款信息 */)}>
      {data.map(({ settleAccountNo, CreateTime, payWayName, settleMoney }, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: one settlement may be paid in parts.
        <View key={position} style={styles.payment}>
          <View style={styles.head}>
            <Text style={textStyles.body}>{captioned(t('components.rec_16' /* 支付单号： */), settleAccountNo)}</Text>
            <Text style={textStyles.note}>{CreateTime}</Text>
          </View>
          <InfoRows
            rows={[
              { title: t('components.rec_20' /* 收款方式 */), value: payWayName },
              { title: t('components.rec_24' /* 收款金额 */), value: moneyText(settleMoney) },
            ]}
          />
        </View>
      ))}
    </DetailCard>
  );

const styles = StyleSheet.create({
  payment: { marginTop: space.xs, borderTopWidth: 1, borderColor: colors.separator },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: space.s,
  },
});
