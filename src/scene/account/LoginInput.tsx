import { px2dp, px2sp } from 'orvik-app-basic-module';
import { useRef, useState } from 'react';
import { Image, Pressable, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { FormCountdown } from '../../components/CommonRow/fields/FormCountdown';
import { t } from '../../i18n/I18nManager';
import { Images } from '../../shell/base/Images';
import { colors } from '../../shell/base/theme';

interface LoginInputProps
  extends Pick<TextInputProps, 'placeholder' | 'keyboardType' | 'autoComplete' | 'testID' | 'onSubmitEditing'> {
  /** The text that stands there at first. */
  value: string;
  maxLength: number;
  onChangeText: (text: string) => void;
  /** With this many characters the text is complete, and the keyboard closes. */
  secLength?: number;
  /** Hides what is typed, with an eye to show it. */
  isPassword?: boolean;
  /** Adds the button that sends a code; it counts once it has heard that the code went out. */
  shouldStartCountdown?: (setSendState: (isSent: boolean) => void) => void;
}

/** A line of the login form. It keeps its text itself, so a key press draws nothing else. */
export function LoginInput({
  value,
  onChangeText,
  secLength,
  isPassword = false,
  shouldStartCountdown,
  placeholder,
  ...others
}: LoginInputProps) {
  const input = useRef<TextInput>(null);
  const [isHidden, setHidden] = useState(true);
  return (
    <View style={styles.row}>
      <TextInput
        {...others}
        ref={input}
        style={styles.input}
        defaultValue={value}
        placeholder={placeholder}
        placeholderTextColor={colors.placeholder}
        aria-label={placeholder}
        secureTextEntry={isPassword && isHidden}
        onChangeText={(text) => {
          onChangeText(text);
          if (text.length === secLength) input.current?.blur();
        }}
      />
      {isPassword && (
        <Pressable
          style={styles.eye}
          accessibilityRole="button"
          aria-label={isHidden ? t('labels.showPassword') : t('labels.hidePassword')}
          onPress={() => setHidden(!isHidden)}
        >
          <Image source={isHidden ? Images.icon_closeaim : Images.icon_openaim} style={styles.eyeImage} />
        </Pressable>
      )}
      {shouldStartCountdown && <FormCountdown shouldStartCountdown={() => new Promise(shouldStartCountdown)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: px2dp(60),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  input: { flex: 1, minWidth: 0, height: '100%', fontSize: px2sp(16), color: colors.text },
  eye: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  eyeImage: { width: px2dp(20), height: px2dp(20) },
});
