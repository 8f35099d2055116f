import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, px2dp } from 'orvik-app-basic-module';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '../../i18n/I18nManager';
import type { Num } from '../../model/api';
import { getPrice } from '../../shell/helpers/shownValues';
import { ButtonFace } from '../buttons/ButtonFace';
import { ButtonStyles } from '../buttons/ButtonStyles';
import { type CardRowItem, CardRowRenderer } from '../cards/CardRowRenderer';
import type { GoodsRouteCardData } from '../cards/data/detailCards';
import { ViaPointList } from '../cards/rows/addresses';

interface GoodsRouteCardProps {
  item: GoodsRouteCardData;
  isShowPayInfoButton?: boolean;
  /** The page draws the payment's options while they are unfolded. */
  payInfoCallBack?: (isUnfolded: boolean) => void;
}

/** What is carried, from where to where, and for how much. */
export const GoodsRouteCard = observer(({ item, isShowPayInfoButton, payInfoCallBack }: GoodsRouteCardProps) => {
  const weight = (sign: string, amount?: Num) => (Number(amount) ? `(${sign}${amount}${item.weightUnit ?? ''})` : '');
  const tags = [
    { name: item.goods, isMain: true },
    { name: item.carLength ? item.carLength + t('components.car_42') : '', isMain: true },
    { name: item.carTypeName, isMain: true },
    `${item.planQty || 0}${item.unit ?? ''}`,
  ] as const;
  const rows: CardRowItem[] = [
    { statusHeader: { title: item.goods ?? '', autoEndTime: { name: item.autoEndTime } } },
    { line: { height: 8 } },
    {
      address: {
        value: {
          addrName: item.pickupCompany,
          addr: item.pickupAddress,
          phone: item.pickupTel,
          weight: weight('+', item.truckNetWeight),
        },
      },
    },
    { base: { render: () => <ViaPointList item={item.transprotViaList ?? item.sourceOrderViaList} /> } },
    {
      address: {
        value: {
          type: 'end',
          addrName: item.dischargeCompany,
          addr: item.dischargeAddress,
          phone: item.dischargeTel,
          weight: weight('-', item.signNetWeight),
        },
      },
    },
    {
      bottomGoods: {
        adPrice: getPrice(Boolean(item.isTransportPriceShow), item),
        priceUnit: item.priceUnit,
        label: { value: tags },
      },
    },
    { base: { render: () => isShowPayInfoButton && <PayInfoButton onChange={payInfoCallBack} /> } },
  ];
  return <CardRowRenderer datas={rows} />;
});

function PayInfoButton({ onChange }: { onChange?: (isUnfolded: boolean) => void }) {
  const [isUnfolded, setUnfolded] = useState(false);
  function toggle() {
    onChange?.(!isUnfolded);
    setUnfolded(!isUnfolded);
  }
  return (
    <ButtonFace
      text={`${t(isUnfolded ? 'labels.foldPayInfo' : 'labels.unfoldPayInfo')} > `}
      aria-expanded={isUnfolded}
      onceTouchTime={BOUNCE_TIME}
      style={[ButtonStyles.oneButtonMain, styles.payInfo]}
      textStyle={ButtonStyles.maxMainText}
      onPress={toggle}
    />
  );
}

const styles = StyleSheet.create({ payInfo: { marginTop: px2dp(10), borderRadius: 8 } });
