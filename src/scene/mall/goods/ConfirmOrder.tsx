import { action, observable, observableRef } from 'mobx';
import { px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { TypedInput } from '@/components/TypedInput';
import { t } from '@/i18n/I18nManager';
import type { IntegralGoodsItem } from '@/model/api';
import { MallPicture } from '@/scene/mall/parts';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { decimalInputOptions } from '@/utils/cleanInput';
import { NOT_KNOWN } from '@/utils/values';
import { exchangeOf, sayNotOrderable } from './Exchange';
import { extraMoney, totalOf } from './prices';

/** Orders goods for points. The platform, not the client, checks whether points, stock and limit allow the order. */
export default class ConfirmOrder extends BasePage<SceneProps<'ConfirmOrder'>> {
  @observable private accessor quantity = '1';
  @observableRef private accessor item = this.props.item;
  private readonly exchange = exchangeOf(this.props.item);

  /** Keeps "1.5" as it was typed, and refuses it. If only the point were removed, 15 pieces would be ordered. */
  @action private readonly setQuantity = (text: string) => {
    this.quantity = text;
    if (/\D/.test(text)) sayNotOrderable();
  };

  @action private readonly setItem = (item: IntegralGoodsItem) => {
    this.item = item;
  };

  override renderView() {
    const { item } = this;
    const { runner } = this.exchange;
    const { exchangeMaxNumber } = item;
    const quantity = Number(this.quantity);
    const { points, money } = Number.isInteger(quantity) ? totalOf(item, quantity) : { points: NOT_KNOWN };
    const foot = (
      <>
        <Text style={styles.total}>
          {t('ConfirmOrder.row81' /* 合计： */)}
          <Text style={textStyles.price}>
            {points + t('ConfirmOrder.row82' /* 积分 */) + extraMoney(money, t('ConfirmOrder.row83' /* 元 */))}
          </Text>
        </Text>
        <SubmitButton
          text={t('ConfirmOrder.row88' /* 确认下单 */)}
          runner={runner}
          request={() => this.exchange.request(item, quantity, this.setItem)}
        />
      </>
    );
    return (
      <Page titleBar={{ title: t('ConfirmOrder.row35' /* 确认下单 */) }} isLocked={runner.isRunning} bottom={foot}>
        <View style={[styles.card, styles.line]}>
          <MallPicture file={item.goodsPicture} style={styles.picture} />
          <View style={styles.goods}>
            <Text style={textStyles.title} numberOfLines={2}>
              {item.goodsName}
            </Text>
            <Text style={textStyles.price}>{`${item.exchangeIntegral ?? 0}${t('ConfirmOrder.row44' /* 积分 */)}`}</Text>
          </View>
        </View>
        <View style={styles.card}>
          <View style={styles.line}>
            <Text style={textStyles.body}>{t('ConfirmOrder.row49' /* 兑换数量 */)}</Text>
            {Number(exchangeMaxNumber) > 0 && (
              <Text style={styles.tag}>
                {t('ConfirmOrder.row52' /* 限购{{exchangeMaxNumber}}份 */, { exchangeMaxNumber })}
              </Text>
            )}
            <Stepper text={this.quantity} onChange={this.setQuantity} />
          </View>
          <View style={styles.line}>
            <Text style={textStyles.body}>{t('ConfirmOrder.row76' /* 商家地址 */)}</Text>
            <Text style={styles.address}>{item.unitAddress}</Text>
          </View>
        </View>
      </Page>
    );
  }
}

function Stepper({ text, onChange }: { text: string; onChange(text: string): void }) {
  const number = Number.parseFloat(text) || 0;
  return (
    <View style={styles.stepper}>
      <Step sign="-" disabled={number <= 1} onPress={() => onChange(String(Math.ceil(number) - 1))} />
      <TypedInput
        style={styles.input}
        aria-label={t('ConfirmOrder.row49' /* 兑换数量 */)}
        inputMode="numeric"
        selectTextOnFocus
        value={text}
        {...decimalInputOptions('份')}
        onChangeText={onChange}
      />
      <Step sign="+" onPress={() => onChange(String(Math.floor(number) + 1))} />
    </View>
  );
}

/** A plain `Pressable`, because `OnceTouch` would ignore the second of two quick taps. */
const Step = ({ sign, ...touch }: { sign: string; disabled?: boolean; onPress(): void }) => (
  <Pressable role="button" style={styles.step} {...touch}>
    <Text style={[styles.sign, touch.disabled && styles.faded]}>{sign}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  card: { ...whiteCard, marginHorizontal: space.l, rowGap: space.s },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.m },
  picture: { width: px2dp(80), height: px2dp(80), borderRadius: radius.card },
  goods: { flex: 1, rowGap: space.m },
  tag: {
    flexShrink: 1,
    paddingHorizontal: space.xs,
    borderRadius: radius.tag,
    fontSize: px2sp(12),
    color: colors.themeText,
    backgroundColor: colors.themePale,
  },
  stepper: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  step: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  sign: { fontSize: px2sp(22), color: colors.text },
  faded: { color: colors.disabled },
  input: {
    ...textStyles.body,
    width: px2dp(52),
    minHeight: 36,
    padding: 0,
    borderRadius: radius.tag,
    textAlign: 'center',
    backgroundColor: colors.pill,
  },
  address: { ...textStyles.label, flex: 1, textAlign: 'right' },
  total: { ...textStyles.body, paddingBottom: space.s, textAlign: 'center' },
});
