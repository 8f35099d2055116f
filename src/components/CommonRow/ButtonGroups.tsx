import { space } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors } from '@/shell/base/theme';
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
        <SubmitButton
          // biome-ignore lint/suspicious/noArrayIndexKey: a button whose text changes is still the same button.
          key={index}
          {...button}
          isCanRequest={(next) => form.gate(button, next)}
          dealCatch={(reason) => form.explain(button, reason)}
        />
      ))}
    </View>
  ));

const styles = StyleSheet.create({
  bar: { paddingTop: space.s, paddingBottom: space.s + AppGlobal.SafetyHeight, backgroundColor: colors.white },
});
