import { px2dp, px2sp } from 'orvik-app-basic-module';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { FormCountdown } from '@/components/CommonRow/fields/FormCountdown';
import { PasswordEye } from '@/components/PasswordEye';
import { colors } from '@/shell/base/theme';
import { typedPhone } from '@/utils/typedNumbers';

interface LoginInputProps
  extends Pick<
    TextInputProps,
    | 'value'
    | 'defaultValue'
    | 'placeholder'
    | 'maxLength'
    | 'keyboardType'
    | 'secureTextEntry'
    | 'autoComplete'
    | 'onChangeText'
    | 'testID'
  > {
  /** Gives the text that is taken for what was entered; the input's `value` must follow. */
  take?: (entered: string) => string;
  /** With this many characters the text is complete, and the keyboard closes. */
  secLength?: number;
  /** Adds the button that sends a code; it counts once it has heard that the code went out. */
  shouldStartCountdown?: (setSendState: (isSent: boolean) => void) => void;
  /** Stands at the right end of the line. */
  children?: ReactNode;
}

/** A line of the login form. The system keeps its text, so a key press draws nothing. */
export function LoginInput({
  take = (entered) => entered,
  onChangeText,
  secLength,
  shouldStartCountdown,
  children,
  ...others
}: LoginInputProps) {
  const input = useRef<TextInput>(null);
  const change = (entered: string) => {
    const text = take(entered);
    onChangeText?.(text);
    if (text.length === secLength) input.current?.blur();
  };
  return (
    <View style={styles.row}>
      <TextInput
        {...others}
        ref={input}
        style={styles.input}
        placeholderTextColor={colors.placeholder}
        aria-label={others.placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        onChangeText={change}
      />
      {children}
      {shouldStartCountdown && <FormCountdown shouldStartCountdown={() => new Promise(shouldStartCountdown)} />}
    </View>
  );
}

/** Takes a phone number however it is written, such as one that is pasted. */
export function LoginPhoneInput({ defaultValue = '', ...others }: Omit<LoginInputProps, 'value' | 'take'>) {
  const [phone, setPhone] = useState(defaultValue);
  const take = (entered: string) => {
    const taken = typedPhone(entered, phone);
    setPhone(taken);
    return taken;
  };
  return (
    <LoginInput {...others} keyboardType="number-pad" autoComplete="tel" secLength={11} value={phone} take={take} />
  );
}

interface LoginPwdInputProps extends Omit<LoginInputProps, 'secureTextEntry' | 'children'> {
  /** Adds the eye that shows the password. */
  issecure?: boolean;
}

/** Takes as many characters as the pages on which a password is chosen. */
export function LoginPwdInput({ issecure, maxLength = 30, ...others }: LoginPwdInputProps) {
  const [isHidden, setHidden] = useState(true);
  return (
    <LoginInput {...others} maxLength={maxLength} secureTextEntry={isHidden}>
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
