import { observer } from 'mobx-react-lite';
import { OnceTouch, px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Plate } from '@/components/vehicle/Plate';
import { t } from '@/i18n/I18nManager';
import { colors, whiteCard } from '@/shell/base/theme';
import { moneyText, NumberFormat } from '@/shell/settings/NumberFormat';
import { settings } from '@/shell/settings/settings';
import { isByVessel, isOtherDriver } from '@/stores/certification/certification';
import { AutoEndCountdown } from './AutoEndCountdown';
import type { ConsignmentCardData } from './data/consignmentCards';
import { getComment } from './data/texts';
import { Address, ViaPointList } from './rows/addresses';
import { StatusHeader } from './rows/header';
import { Remark } from './rows/Remark';
import { GoodsTags, Tag, Tags } from './rows/tags';

interface ConsignmentProps {
  item: ConsignmentCardData;
  /** From the driver to where the goods are loaded. */
  isShowDistance?: boolean;
  /** How long the driver has talked with the carrier. */
  isShowCallDuration?: boolean;
  /** The state of a payment that the driver makes for the order. */
  isShowPayInfo?: boolean;
}

/**
 * One consignment in a list: published goods, a waybill, or the waybill of a complaint. It is no button to screen
 * readers, which would then hide the buttons inside it.
 */
export const CarrierCard = ({ onPress, ...consignment }: ConsignmentProps & { onPress?: () => void }) => (
  <OnceTouch role="article" accessible={false} style={styles.card} activeOpacity={0.7} onPress={onPress}>
    <Consignment {...consignment} />
  </OnceTouch>
);

/** Apart from the card, so that a new `onPress` does not draw it again. */
const Consignment = observer(
  ({ item, isShowDistance = true, isShowCallDuration = true, isShowPayInfo }: ConsignmentProps) => (
    <>
      <StatusHeader title={item.shipperName} orderPattern={item.orderPattern} status={item.status_Text}>
        {item.carrierName ? <Text style={styles.carrier}>{item.carrierName}</Text> : null}
        {item.publishTime ? <Text style={styles.time}>{item.publishTime}</Text> : null}
      </StatusHeader>
      <TellingPlate waybill={item} />
      <Address
        name={item.deliveryName}
        address={item.deliveryAddress}
        note={
          isShowDistance && item.deliveryDistance
            ? `(${t('components.coo_284' /* 距您 */)}${item.deliveryDistance})`
            : ''
        }
      />
      <ViaPointList item={item.transprotViaList ?? item.sourceOrderViaList} />
      <Address isEnd name={item.receivingName} address={item.receivingAddress} />
      <GoodsTags goods={item} corner={item.autoEndTime ? <AutoEndCountdown autoEndTime={item.autoEndTime} /> : null}>
        <Tag text={item.receivingDistance} />
        <Tag text={isShowCallDuration && item.telMinutes} />
        <Tag text={item.telStartTime} />
      </GoodsTags>
      {settings.showProfitMargin && <ProfitMargin item={item} />}
      <Remark text={getComment(item.comment)} />
      {isShowPayInfo && item.orderPaymentIsOpen ? <Payment item={item} /> : null}
    </>
  ),
);

/** Tells waybills apart that look alike: those of a leader's drivers, and those of an owner's vessels. */
const TellingPlate = observer(({ waybill }: { waybill: ConsignmentCardData }) =>
  waybill.plateNumber && (isOtherDriver(waybill.driverId) || isByVessel(waybill)) ? (
    <View style={styles.plate}>
      <Plate plateNumber={waybill.plateNumber} />
    </View>
  ) : null,
);

const ProfitMargin = observer(({ item }: { item: ConsignmentCardData }) => {
  const { isShowOilPrice, carOilPrice, taxRate, platFormProfits } = item;
  const oil = t('ReceiptPage.CarrierCard.row52' /* 单车油费：{{carOilPrice}}元 */, {
    carOilPrice: moneyText(carOilPrice || 0),
  });
  const rate = `${t('ReceiptPage.CarrierCard.row56' /* 抽成率： */)}${NumberFormat.formatMoneyNumber(taxRate)}%`;
  const profits = `${t('ReceiptPage.CarrierCard.row59' /* 平台利润： */)}${moneyText(platFormProfits)}${t('components.car_59' /* 元 */)}`;
  return (
    <Tags>
      <Tag text={isShowOilPrice && oil} />
      <Tag text={taxRate && rate} />
      <Tag text={platFormProfits && profits} />
    </Tags>
  );
});

const Payment = ({ item }: { item: ConsignmentCardData }) => (
  <Text style={styles.payment}>
    {item.orderPaymentName} <Text style={styles.paymentState}>{item.aggregationPayStatus_Text}</Text>
  </Text>
);

const smallText = { maxWidth: '100%', fontSize: px2sp(12) } as const;

const styles = StyleSheet.create({
  // The buttons below it have room of their own, in `ListCard`.
  card: { ...whiteCard, paddingBottom: space.xs },
  carrier: { ...smallText, color: colors.carrier },
  time: { ...smallText, color: colors.faded },
  plate: { marginBottom: space.s },
  payment: {
    marginTop: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: colors.page,
    fontSize: px2sp(12),
    color: colors.textSoft,
  },
  paymentState: { color: colors.themeText },
});
