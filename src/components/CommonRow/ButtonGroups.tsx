import { px2dp } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { RequestButton } from '../RequestButton';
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

function FormButton({ button, form }: { button: FormButtonConfig; form: FormState }) {
  const request = () => {
    let pair: ReturnType<NonNullable<typeof button.request>>;
    form.gate(button, () => {
      if (button.onClick) button.onClick();
      else pair = button.request?.();
    });
    return pair;
  };
  return (
    <RequestButton
      {...button}
      text={button.text ?? button.buttonText ?? ''}
      style={[styles.button, button.style]}
      request={request}
      onInvalid={(errors) => form.explain(button, errors)}
    />
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingVertical: px2dp(4), backgroundColor: '#fff' },
  button: { flexGrow: 1, marginHorizontal: px2dp(16) },
});
