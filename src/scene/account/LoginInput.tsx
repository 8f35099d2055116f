import { px2dp, px2sp } from 'orvik-app-basic-module';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { FormCountdown } from '@/components/CommonRow/fields/FormCountdown';
import { PasswordEye } from '@/components/PasswordEye';
import { colors } from '@/shell/base/theme';
import { typedPhone } from '@/utils/phoneNumbers';

interface LoginInputProps
  extends Pick<
    TextInputProps,
    'placeholder' | 'maxLength' | 'keyboardType' | 'secureTextEntry' | 'autoComplete' | 'onChangeText' | 'testID'
  > {
  /** The text that stands there at first. */
  value?: string;
  /** Takes a pasted phone number however it is written. */
  isPhone?: boolean;
  /** With this many characters the text is complete, and the keyboard closes. */
  secLength?: number;
  /** Adds the button that sends a code; it counts once it has heard that the code went out. */
  shouldStartCountdown?: (setSendState: (isSent: boolean) => void) => void;
  /** Stands at the right end of the line. */
  children?: ReactNode;
}

/** A line of the login form. It keeps its text itself, so a key press draws nothing else. */
export function LoginInput({
  value = '',
  maxLength,
  isPhone,
  onChangeText,
  secLength,
  shouldStartCountdown,
  children,
  ...others
}: LoginInputProps) {
  const input = useRef<TextInput>(null);
  // Only a phone number may differ from what was typed. Any other text is left to the system, which draws it sooner.
  const [phone, setPhone] = useState(value);
  const change = (entered: string) => {
    const taken = isPhone ? typedPhone(entered, phone) : entered;
    if (isPhone) setPhone(taken);
    onChangeText?.(taken);
    if (taken.length === secLength) input.current?.blur();
  };
  return (
    <View style={styles.row}>
      <TextInput
        {...others}
        ref={input}
        style={styles.input}
        {...(isPhone ? { value: phone } : { defaultValue: value })}
        maxLength={maxLength}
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
