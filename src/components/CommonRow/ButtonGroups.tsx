import { px2dp } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { ROUND } from '@/components/buttons/ButtonStyles';
import { CommonButton } from '@/components/buttons/CommonButton';
import type { FormState } from './FormState';
import type { FormButtonGroup } from './rows';

interface ButtonGroupsProps {
  groups: readonly FormButtonGroup[];
  form: FormState;
  /** The buttons share a line at the lower edge of the screen. */
  isBar?: boolean;
}

export const ButtonGroups = ({ groups, form, isBar }: ButtonGroupsProps) =>
  groups.map(({ style, buttons }, groupIndex) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: groups have no names and keep their order.
    <View key={groupIndex} style={[isBar && styles.bar, style]}>
      {buttons.map((button, index) => (
        <CommonButton
          // biome-ignore lint/suspicious/noArrayIndexKey: a button whose text changes is still the same button.
          key={index}
          {...button}
          style={[isBar && styles.barButton, button.style]}
          isCanRequest={(next) => form.gate(button, next)}
          dealCatch={(reason) => form.explain(button, reason)}
        />
      ))}
    </View>
  ));

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingVertical: px2dp(6), backgroundColor: '#fff' },
  barButton: { marginHorizontal: px2dp(16), borderRadius: ROUND },
});
