import { observer } from 'mobx-react-lite';
import { RowTouch, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { GoodsTextUtils } from '@/components/cards/data/GoodsTextUtils';
import { withUnit } from '@/components/cards/data/texts';
import { TypedInput, type TypedInputProps } from '@/components/TypedInput';
import { t } from '@/i18n/I18nManager';
import type { Num } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';
import { decimalInputOptions } from '@/utils/cleanInput';
import { captioned } from '@/utils/values';
import { Block, Facts } from './blocks';
import type { Grab } from './Grab';
import { isBound } from './offerChecks';

interface BidBlockProps {
  grab: Grab;
  /** The order's line sets a price range in place of the order's prices. It is not shown. */
  isUseLine: boolean;
  unitPrice: string;
}

export const BidBlock = observer(({ grab, isUseLine, unitPrice }: BidBlockProps) => {
  const order = grab.orderItem;
  const unit = GoodsTextUtils.showPriceUnitText(order) ?? '';
  const showsPrices = order.isTransportPriceShow && !isUseLine;
  const note = (label: string, price: Num | undefined) => isBound(price) && `${label}${price}${unit}`;
  return (
    <Block title={t('receipt.gra_273' /* 竞价 */)}>
      <Facts
        facts={[
          showsPrices && note(t('receipt.gra_275' /* 参考单价： */), unitPrice),
          note(t('receipt.gra_276' /* 已报金额： */), order.driverPrice),
          showsPrices && note(t('receipt.gra_277' /* 最低单价： */), order.scrambleLowestPrice),
          showsPrices && note(t('receipt.gra_278' /* 最高单价： */), order.scrambleHighestPrice),
        ]}
      />
      <AmountInput
        placeholder={t('receipt.gra_282' /* 请输入竞价金额 */)}
        unit={unit}
        value={grab.biddingAmount}
        onChangeText={(biddingAmount) => grab.choose({ biddingAmount })}
      />
    </Block>
  );
});

export const QuantityBlock = observer(({ grab }: { grab: Grab }) => {
  const order = grab.orderItem;
  const unit = GoodsTextUtils.showFindUnitNameText(order) ?? '';
  return (
    <Block title={t('receipt.gra_294' /* 预抢重量 */)}>
      <Facts
        facts={[
          captioned(t('receipt.gra_296' /* 本次公开： */), withUnit(order.planQty, unit)),
          captioned(t('receipt.gra_297' /* 剩余量： */), withUnit(order.qty, unit)),
        ]}
      />
      <AmountInput
        placeholder={t('receipt.gra_301' /* 请输入预抢重量 */)}
        unit={unit}
        readOnly={order.publishUnitType === 'cube'}
        value={grab.grabOrderCount}
        onChangeText={(grabOrderCount) => grab.choose({ grabOrderCount })}
      />
    </Block>
  );
});

const AmountInput = ({ unit, ...input }: Omit<TypedInputProps, 'read'> & { unit: string }) => (
  <RowTouch style={styles.field}>
    <TypedInput
      {...input}
      {...decimalInputOptions(unit)}
      aria-label={input.placeholder}
      inputMode="decimal"
      placeholderTextColor={colors.placeholder}
      style={styles.input}
    />
    <Text style={textStyles.body}>{unit}</Text>
  </RowTouch>
);

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: space.m,
    borderRadius: radius.card,
    backgroundColor: colors.separator,
  },
  input: { ...textStyles.body, flex: 1, minWidth: 0, minHeight: 44, paddingHorizontal: space.m },
});
