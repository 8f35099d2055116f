import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { textStyles } from '@/shell/base/theme';
import { Tick } from './Tick';

export interface ChoiceItem<Value> {
  label: string;
  value: Value;
}

interface ChoiceProps<Value, Chosen> {
  selectItem?: readonly ChoiceItem<Value>[];
  select?: Readonly<Chosen>;
  onValueChange?: (chosen: Chosen) => void;
}

/** One of a few. */
export const Radio = <Value,>({ selectItem = [], select, onValueChange }: ChoiceProps<Value, Value>) => (
  <Ticks role="radio" items={selectItem} isTicked={(value) => value === select} onPress={onValueChange} />
);

/** Any of a few; the values are reported in the order in which they were ticked. */
export function CheckBox<Value>({ selectItem = [], select = [], onValueChange }: ChoiceProps<Value, Value[]>) {
  const isTicked = (value: Value) => select.includes(value);
  const toggle = (value: Value) =>
    onValueChange?.(isTicked(value) ? select.filter((other) => other !== value) : [...select, value]);
  return <Ticks role="checkbox" items={selectItem} isTicked={isTicked} onPress={toggle} />;
}

interface TicksProps<Value> {
  role: 'radio' | 'checkbox';
  items: readonly ChoiceItem<Value>[];
  isTicked: (value: Value) => boolean;
  onPress?: (value: Value) => void;
}

const Ticks = <Value,>({ role, items, isTicked, onPress }: TicksProps<Value>) => (
  <View role={role === 'radio' ? 'radiogroup' : 'group'} style={styles.items}>
    {items.map(({ label, value }) => (
      <View key={String(value)} style={styles.item}>
        <Tick role={role} label={label} isTicked={isTicked(value)} onPress={() => onPress?.(value)} />
        <Text style={styles.label} aria-hidden>
          {label}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  items: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: space.l },
  item: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  label: { ...textStyles.body, flexShrink: 1 },
});
