import { observer } from 'mobx-react-lite';
import { px2dp, px2sp } from 'orvik-app-basic-module';
import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/I18nManager';
import { colors } from '../../shell/base/theme';
import { getPrice } from '../../shell/helpers/shownValues';
import { NumberFormat } from '../../shell/settings/NumberFormat';
import { settings } from '../../shell/settings/settings';
import { type CardRowItem, CardRowRenderer } from './CardRowRenderer';
import { CardStatusColor } from './CardStatusColor';
import type { ConsignmentCardData } from './data/consignmentCards';
import { ViaPointList } from './rows/addresses';

export interface CarrierCardProps {
  item: ConsignmentCardData;
  onPress?: () => void;
  /** From the driver to where the goods are loaded. */
  isShowDistance?: boolean;
  /** The state of a payment that the driver makes for the order. */
  isShowPayInfo?: boolean;
}

/** One consignment in a list: published goods, a waybill, or the waybill of a complaint. */
export const CarrierCard = observer(
  ({ item, onPress, isShowDistance = true, isShowPayInfo = false }: CarrierCardProps) => {
    // It follows a setting that may come after the list.
    const price = getPrice(Boolean(item.isTransportPriceShow), item);
    const rows = useMemo(
      (): CardRowItem[] => [
        headerOf(item),
        { line: { height: 8 } },
        {
          address: {
            value: {
              addrName: item.pick_up_company,
              addr: item.pickupAddress,
              pickupDistance: isShowDistance ? item.pickupDistance : '',
            },
          },
        },
        { base: { render: () => <ViaPointList item={item.transprotViaList ?? item.sourceOrderViaList} /> } },
        { address: { value: { addrName: item.dischargeCompany, addr: item.dischargeAddress, type: 'end' } } },
        { bottomGoods: { adPrice: price, priceUnit: item.priceUnit, label: { value: tagsOf(item) } } },
        { base: { render: () => <ProfitMargin item={item} /> } },
        { remark: { text: item.comment } },
        { base: { render: () => (isShowPayInfo && item.orderPaymentIsOpen ? <Payment item={item} /> : null) } },
      ],
      [item, price, isShowDistance, isShowPayInfo],
    );
    return <CardRowRenderer datas={rows} source={item} onPress={onPress} />;
  },
);

const headerOf = (item: ConsignmentCardData): CardRowItem => ({
  statusHeader: {
    title: item.shipperName,
    orderPattern: item.orderPattern,
    texts: [
      { name: item.carrierName, color: colors.carrier, fontSize: 11 },
      { name: item.publishTime, color: colors.faded, fontSize: 11 },
    ],
    status: { name: item.status_Text, color: CardStatusColor.handleStatusColor(item.status_Text) },
    autoEndTime: { name: item.autoEndTime },
  },
});

const tagsOf = (item: ConsignmentCardData) =>
  [
    { name: item.goods, isMain: true },
    { name: item.carLength ? item.carLength + t('components.car_42') : '', isMain: true },
    { name: item.carTypeName, isMain: true },
    `${item.planQty || 0}${item.unit ?? ''}`,
    item.dischargeDistance,
    item.telMinutes,
    item.telStartTime,
  ] as const;

const ProfitMargin = observer(({ item }: { item: ConsignmentCardData }) => {
  if (!settings.showProfitMargin) return null;
  const { isShowOilPrice, carOilPrice, taxRate, platFormProfits } = item;
  const money = NumberFormat.formatMoneyNumber;
  const pills = [
    isShowOilPrice && t('ReceiptPage.CarrierCard.row52', { carOilPrice: carOilPrice || '0' }),
    taxRate && `${t('ReceiptPage.CarrierCard.row56')}${money(taxRate)}%`,
    platFormProfits && t('ReceiptPage.CarrierCard.row59') + money(platFormProfits) + t('components.car_59'),
  ].filter(Boolean);
  return (
    <View style={styles.pills}>
      {pills.map((text) => (
        <Text key={String(text)} style={styles.pill}>
          {text}
        </Text>
      ))}
    </View>
  );
});

const Payment = ({ item }: { item: ConsignmentCardData }) => (
  <Text style={styles.payment}>
    {item.orderPaymentName} <Text style={styles.paymentState}>{item.aggregationPayStatus_Text}</Text>
  </Text>
);

const styles = StyleSheet.create({
  pills: { flexDirection: 'row', flexWrap: 'wrap', columnGap: px2dp(5) },
  pill: {
    marginTop: px2dp(6),
    paddingHorizontal: px2dp(8),
    paddingVertical: px2dp(2),
    borderRadius: px2dp(10),
    overflow: 'hidden',
    backgroundColor: colors.plateBlue,
    fontSize: px2sp(10),
    color: '#fff',
  },
  payment: {
    marginTop: px2dp(8),
    paddingHorizontal: px2dp(10),
    paddingVertical: px2dp(6),
    borderRadius: px2dp(6),
    overflow: 'hidden',
    backgroundColor: colors.page,
    fontSize: px2sp(12),
    color: colors.textSoft,
  },
  paymentState: { color: colors.themeText },
});
