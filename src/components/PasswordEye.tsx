import { Picture, px2dp } from 'orvik-app-basic-module';
import { type KeyboardTypeOptions, Platform, Pressable, StyleSheet } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { isIPhone } from '@/platform/device';
import { Images } from '@/shell/base/Images';

/** Shows and hides what is typed in the password input beside it. */
export const PasswordEye = ({ isHidden, onChange }: { isHidden: boolean; onChange: (isHidden: boolean) => void }) => (
  <Pressable
    style={styles.eye}
    accessibilityRole="button"
    aria-label={isHidden ? t('labels.showPassword' /* 显示密码 */) : t('labels.hidePassword' /* 隐藏密码 */)}
    onPress={() => onChange(!isHidden)}
  >
    <Picture source={isHidden ? Images.icon_closeaim : Images.icon_openaim} style={styles.image} />
  </Pressable>
);

/** The only keyboard of a browser that writes letters as they are pressed. */
const LATIN_KEYBOARD = Platform.select({ android: 'visible-password', ios: 'ascii-capable', default: 'url' } as const);

/**
 * For the `autoComplete` of a password that is to be typed each time: that of payments, and the login's where it guards
 * something from whoever holds the phone. Chrome heeds no "off". An iPhone fills in a password for its owner alone, but for
 * the other word it would offer the code from a message.
 */
export const TYPED_ONLY = Platform.OS === 'web' && !isIPhone() ? 'one-time-code' : 'off';

/** For that of a password which is being chosen: Chrome would fill in the old one. */
export const BEING_CHOSEN = Platform.select({ web: 'new-password' } as const);

/** For the input: to a text that can be read, a phone would offer the keyboard that composes Chinese. */
export const secretInput = (isHidden: boolean, keyboardType?: KeyboardTypeOptions) => ({
  secureTextEntry: isHidden,
  keyboardType: keyboardType ?? (isHidden ? 'default' : LATIN_KEYBOARD),
  // A browser would tell a screen reader that a password is no right address.
  'aria-invalid': false,
});

const styles = StyleSheet.create({
  eye: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  image: { width: px2dp(20), height: px2dp(20) },
});
