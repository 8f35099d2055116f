import { BOUNCE_TIME, space } from 'orvik-app-basic-module';
import { useState } from 'react';
import { ButtonFace } from '@/components/buttons/ButtonFace';
import type { GoodsRouteCardData } from '@/components/cards/data/detailCards';
import { getWeightUnit } from '@/components/cards/data/texts';
import { Address, ViaPointList } from '@/components/cards/rows/addresses';
import { StatusHeader } from '@/components/cards/rows/header';
import { GoodsTags } from '@/components/cards/rows/tags';
import { DetailCard } from '@/components/DetailCard';
import { t } from '@/i18n/I18nManager';
import type { Num } from '@/model/api';

interface GoodsRouteCardProps {
  item: GoodsRouteCardData;
  isShowPayInfoButton?: boolean;
  /** The page draws the payment's options while they are unfolded. */
  payInfoCallBack?: (isUnfolded: boolean) => void;
}

/** What is carried, from where to where, and for how much. */
export const GoodsRouteCard = ({ item, isShowPayInfoButton, payInfoCallBack }: GoodsRouteCardProps) => (
  <DetailCard>
    <StatusHeader title={item.goodsName} autoEndTime={item.autoEndTime} />
    <Address
      name={item.deliveryName}
      address={item.deliveryAddress}
      note={weightNote('+', item.showLoadingAmount, item)}
      phone={item.pickupTel}
    />
    <ViaPointList item={item.transprotViaList ?? item.sourceOrderViaList} />
    <Address
      isEnd
      name={item.receivingName}
      address={item.receivingAddress}
      note={weightNote('-', item.showAcceptanceAmount, item)}
      phone={item.dischargeTel}
    />
    <GoodsTags goods={item} />
    {isShowPayInfoButton && <PayInfoButton onChange={payInfoCallBack} />}
  </DetailCard>
);

const weightNote = (sign: '+' | '-', amount: Num | undefined, goods: GoodsRouteCardData) =>
  Number(amount) ? `(${sign}${amount}${getWeightUnit(goods)})` : '';

function PayInfoButton({ onChange }: { onChange?: (isUnfolded: boolean) => void }) {
  const [isUnfolded, setUnfolded] = useState(false);
  function toggle() {
    onChange?.(!isUnfolded);
    setUnfolded(!isUnfolded);
  }
  return (
    <ButtonFace
      text={`${t(isUnfolded ? 'labels.foldPayInfo' /* 收起收款信息 */ : 'labels.unfoldPayInfo' /* 展开收款信息 */)} > `}
      aria-expanded={isUnfolded}
      onceTouchTime={BOUNCE_TIME}
      type="themed"
      place="card"
      style={{ marginTop: space.s }}
      onPress={toggle}
    />
  );
}
