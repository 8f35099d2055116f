import { BOUNCE_TIME, OnceTouch, Picture, px2dp, RowTouch, space } from 'orvik-app-basic-module';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tick } from '@/components/CommonRow/fields/Tick';
import { DetailCard } from '@/components/DetailCard';
import { t } from '@/i18n/I18nManager';
import type { OrderPaymentOptions as Options, OrderPayOption } from '@/model/api';
import { Images } from '@/shell/base/Images';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { balanceText } from '@/shell/settings/NumberFormat';

/**
 * An option for which the driver need not pay in WeChat. The platform writes 0 in several ways, and may leave it out.
 */
export const isFree = ({ optionsPrice }: OrderPayOption) => Number(optionsPrice ?? 0) === 0;

interface OrderPaymentOptionsProps {
  data: Partial<Options>;
  /** Without it the driver can only read the options. */
  callBack?: (option: OrderPayOption) => void;
}

/** What the carrier wants to be paid for an order. The driver chooses one option; none is chosen at first. */
export function OrderPaymentOptions({ data, callBack }: OrderPaymentOptionsProps) {
  const [chosenId, setChosenId] = useState<string>();
  const { orderPaymentName, aggregationPayStatus_Text, orderPayOptions, orderPaymentMemo } = data;
  if (!orderPaymentName && !aggregationPayStatus_Text && !orderPayOptions?.length && !orderPaymentMemo) return null;
  function choose(option: OrderPayOption) {
    setChosenId(option.optionsId);
    callBack?.(option);
  }
  return (
    <DetailCard title={orderPaymentName} corner={<Text style={styles.state}>{aggregationPayStatus_Text}</Text>}>
      {orderPayOptions?.map((option) => (
        <Option
          key={option.optionsId}
          option={option}
          isChosen={option.optionsId === chosenId}
          onPress={callBack && (() => choose(option))}
        />
      ))}
      {orderPaymentMemo ? (
        <Text style={[styles.memo, styles.parted]}>
          <Text style={styles.state}>{t('pay.ind_95' /* 收款备注： */)}</Text>
          {orderPaymentMemo}
        </Text>
      ) : null}
    </DetailCard>
  );
}

interface OptionProps {
  option: OrderPayOption;
  isChosen: boolean;
  onPress?: () => void;
}

function Option({ option: { optionsName, optionsPrice }, isChosen, onPress }: OptionProps) {
  const facts = (
    <>
      <Text style={styles.name}>{optionsName}</Text>
      <Text style={styles.price}>¥{balanceText(optionsPrice ?? 0)}</Text>
    </>
  );
  if (!onPress) return <View style={[styles.row, styles.parted]}>{facts}</View>;
  return (
    <OnceTouch
      role="radio"
      aria-checked={isChosen}
      onceTouchTime={BOUNCE_TIME}
      style={[styles.row, styles.parted]}
      onPress={onPress}
    >
      <Picture source={isChosen ? Images.common.check_selected : Images.common.check_normal} style={styles.icon} />
      {facts}
    </OnceTouch>
  );
}

/** WeChat is the one way to pay, and ticked at first. */
export function PayMethodTick({ callBack }: { callBack: (isTicked: boolean) => void }) {
  const [isTicked, setTicked] = useState(true);
  function toggle() {
    callBack(!isTicked);
    setTicked(!isTicked);
  }
  return (
    <RowTouch style={[whiteCard, styles.row, styles.method]}>
      <Picture source={Images.weixin_icon} style={styles.icon} resizeMode="contain" />
      <Text style={styles.name}>{t('pay.ind_41' /* 微信支付 */)}</Text>
      <Tick role="checkbox" label={t('pay.ind_41' /* 微信支付 */)} isTicked={isTicked} onPress={toggle} />
    </RowTouch>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  parted: { borderTopWidth: 1, borderColor: colors.separator },
  state: { ...textStyles.note, color: colors.alert },
  name: { ...textStyles.body, flex: 1 },
  price: { ...textStyles.title, color: colors.themeText },
  memo: { ...textStyles.note, paddingTop: space.m },
  method: { paddingVertical: space.xs, paddingRight: 0 },
  icon: { width: px2dp(24), height: px2dp(24), marginRight: space.s },
});
