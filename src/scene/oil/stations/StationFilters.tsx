import { observer } from 'mobx-react-lite';
import { BOUNCE_TIME, OnceTouch, px2dp, space } from 'orvik-app-basic-module';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { CardButton } from '@/components/buttons/CardButton';
import { ChipPanel, Chips } from '@/components/Chips';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { StationHighspeedTypeEnum, StationPaychannelEnum } from '@/model/BillEnums';
import { groupOf } from '@/scene/oil/fuels';
import { Actions } from '@/shell/base/Actions';
import { colors, textStyles } from '@/shell/base/theme';
import { FuelChips } from './FuelChips';
import type { FilterName, StationList } from './StationList';

interface Kinds {
  title: TextKey;
  /** The choices besides "all". */
  options: readonly { value: string; name: TextKey; tip: TextKey }[];
}

const ALL = StationHighspeedTypeEnum.All;

const kinds: Record<Exclude<FilterName, 'fuel_name'>, Kinds> = {
  stationHighspeedType: {
    title: 'Oil.osl_76' /* 油站类型 */,
    options: [
      {
        value: StationHighspeedTypeEnum.HighSpeed,
        name: 'Oil.osl_78' /* 高速加油站 */,
        tip: 'Oil.osl_85' /* 高速油站：高速上的加油站 */,
      },
      {
        value: StationHighspeedTypeEnum.SlowSpeed,
        name: 'Oil.osl_79' /* 线下加油站 */,
        tip: 'Oil.osl_86' /* 线下油站：非高速上的加油站 */,
      },
    ],
  },
  stationPaychannelEnum: {
    title: 'Oil.osl_77' /* 支付方式 */,
    options: [
      {
        value: StationPaychannelEnum.UseQRCode,
        name: 'Oil.osl_80' /* 付款码支付 */,
        tip: 'Oil.osl_87' /* 付款码支付：二维码扫码支付 */,
      },
      {
        value: StationPaychannelEnum.UseCard,
        name: 'Oil.osl_81' /* 联名卡支付 */,
        tip: 'Oil.osl_88' /* 联名卡支付：手动输入金额支付 */,
      },
    ],
  },
};

const names: readonly FilterName[] = ['fuel_name', 'stationHighspeedType', 'stationPaychannelEnum'];

/** The three filters side by side. A filter in use is coloured, and shows the chosen value. */
export const OilStationFilterBar = observer(({ list }: { list: StationList }) => (
  <View style={styles.bar}>
    {names.map((name) => {
      const value = list.chosen(name);
      const color = value === ALL ? colors.textSoft : colors.themeText;
      return (
        <OnceTouch
          key={name}
          style={styles.tab}
          aria-expanded={list.panel?.name === name}
          onceTouchTime={BOUNCE_TIME}
          onPress={() => {
            Keyboard.dismiss();
            list.togglePanel(name);
          }}
        >
          <Text style={[styles.label, { color }]}>{labelOf(name, value)}</Text>
          <Arrow to="down" size={10} color={color} />
        </OnceTouch>
      );
    })}
  </View>
));

export const FilterPanel = observer(({ list }: { list: StationList }) => {
  if (!list.panel) return null;
  const { name, choice } = list.panel;
  const buttons = (
    <View style={styles.buttons}>
      <ButtonRow>
        <BottomButton text={t('Oil.osl_89' /* 重置 */)} onClick={list.reset} />
        <BottomButton type="main" text={t('Oil.osl_90' /* 确定 */)} onClick={list.confirm} />
      </ButtonRow>
    </View>
  );
  return (
    <ChipPanel onClose={list.closePanel} footer={buttons}>
      {name === 'fuel_name' ? (
        <>
          <Preference list={list} />
          <FuelChips selected={choice} onSelect={list.choose} />
        </>
      ) : (
        <KindChips {...kinds[name]} selected={choice} onSelect={list.choose} />
      )}
    </ChipPanel>
  );
});

const Preference = observer(({ list }: { list: StationList }) => {
  function change() {
    list.closePanel();
    Actions.push('SetOilPreference', { defaultFuelName: list.preferredFuel, callBack: list.prefer });
  }
  return (
    <View style={styles.preference}>
      <View style={styles.fill}>
        <Text style={textStyles.body}>{t('Oil.osl_82' /* 偏好油品（单选） */) + fuelLabel(list.preferredFuel)}</Text>
        <Text style={textStyles.note}>{t('Oil.osl_84' /* 根据您设置的偏好油品显示加油站 */)}</Text>
      </View>
      <CardButton text={t('Oil.osl_83' /* 修改偏好 */)} onClick={change} />
    </View>
  );
});

const KindChips = ({ title, options, ...choice }: Kinds & { selected: string; onSelect(value: string): void }) => (
  <>
    <Chips
      title={t(title)}
      chips={[
        { title: t('pay.bal_73' /* 全部 */), value: ALL },
        ...options.map(({ name, value }) => ({ title: t(name), value })),
      ]}
      {...choice}
    />
    {options.map(({ tip }) => (
      <Text key={tip} style={styles.tip}>
        {t(tip)}
      </Text>
    ))}
  </>
);

function labelOf(name: FilterName, value: string) {
  if (name === 'fuel_name') return fuelLabel(value);
  const { title, options } = kinds[name];
  return t(options.find((option) => option.value === value)?.name ?? title);
}

function fuelLabel(fuelName: string) {
  const group = groupOf(fuelName);
  return group ? `${fuelName} ${t(group.typeName)}` : fuelName;
}

const styles = StyleSheet.create({
  fill: { flex: 1, gap: px2dp(2) },
  bar: { flexDirection: 'row', borderBottomWidth: 1, borderColor: colors.separator, backgroundColor: colors.white },
  tab: { flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.xs },
  label: { ...textStyles.label, flexShrink: 1, textAlign: 'center' },
  preference: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l, paddingTop: space.s },
  tip: { ...textStyles.note, marginHorizontal: space.l, marginBottom: space.xs },
  buttons: { paddingVertical: space.m },
});
