import { px2dp } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { CommonButton } from '../buttons/CommonButton';
import type { FormState } from './FormState';
import type { FormButtonConfig, FormButtonGroup } from './rows';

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
        // biome-ignore lint/suspicious/noArrayIndexKey: a button whose text changes is still the same button.
        <FormButton key={index} button={button} form={form} />
      ))}
    </View>
  ));

const FormButton = ({ button, form }: { button: FormButtonConfig; form: FormState }) => (
  <CommonButton
    {...button}
    isCanRequest={(next) => form.gate(button, next)}
    dealCatch={(reason) => {
      if (Array.isArray(reason) && reason.length > 0) form.explain(button, reason);
      return true;
    }}
  />
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingVertical: px2dp(4), backgroundColor: '#fff' },
});
