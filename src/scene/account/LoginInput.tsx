import { px2dp, px2sp } from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormCountdown, type FormCountdownProps } from '@/components/CommonRow/fields/FormCountdown';
import { PasswordEye, secretInput } from '@/components/PasswordEye';
import { TypedInput, type TypedInputProps } from '@/components/TypedInput';
import { colors } from '@/shell/base/theme';
import { type InputOptions, phoneInputOptions, withoutComposingBlanks } from '@/utils/cleanInput';

interface LoginInputProps
  extends InputOptions,
    Pick<
      TypedInputProps,
      'placeholder' | 'keyboardType' | 'secureTextEntry' | 'autoComplete' | 'onChangeText' | 'testID'
    > {
  defaultValue?: string;
  /** Adds the button that sends a code. */
  shouldStartCountdown?: FormCountdownProps['shouldStartCountdown'];
  /** Stands at the right end of the line. */
  children?: ReactNode;
}

/** An input of the login form. It holds its own text, so a key press redraws nothing else. */
export function LoginInput({
  defaultValue = '',
  onChangeText,
  shouldStartCountdown,
  children,
  ...others
}: LoginInputProps) {
  const [text, setText] = useState(defaultValue);
  const change = (meant: string) => {
    setText(meant);
    onChangeText(meant);
  };
  return (
    <View style={styles.row}>
      <TypedInput
        {...others}
        style={styles.input}
        placeholderTextColor={colors.placeholder}
        aria-label={others.placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        value={text}
        onChangeText={change}
      />
      {children}
      {shouldStartCountdown && <FormCountdown shouldStartCountdown={shouldStartCountdown} />}
    </View>
  );
}

export const LoginPhoneInput = (props: Omit<LoginInputProps, 'read'>) => (
  <LoginInput {...props} keyboardType="number-pad" autoComplete="tel" {...phoneInputOptions} />
);

/** The same limit as on the pages where a password is chosen. */
const LONGEST_PASSWORD = 30;

interface LoginPwdInputProps extends Omit<LoginInputProps, 'read' | 'secureTextEntry' | 'children'> {
  /** Adds the eye that shows the password. */
  issecure?: boolean;
}

export function LoginPwdInput({ issecure, ...others }: LoginPwdInputProps) {
  const [isHidden, setHidden] = useState(true);
  return (
    <LoginInput {...others} {...secretInput(isHidden)} read={withoutComposingBlanks} maxLength={LONGEST_PASSWORD}>
      {issecure && <PasswordEye isHidden={isHidden} onChange={setHidden} />}
    </LoginInput>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: px2dp(60),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  input: { flex: 1, minWidth: 0, alignSelf: 'stretch', fontSize: px2sp(17), color: colors.text },
});
