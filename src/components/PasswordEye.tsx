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

/** A keyboard that types letters as they are pressed. In a browser only the one for addresses does so. */
const LATIN_KEYBOARD = Platform.select({ android: 'visible-password', ios: 'ascii-capable', default: 'url' } as const);

/**
 * The `autoComplete` of a password that must be typed each time, as it guards something from whoever holds the phone.
 * Chrome ignores "off". An iPhone fills in a password only for its owner, but for "one-time-code" it would offer the
 * code of an SMS.
 */
export const TYPED_ONLY = Platform.OS === 'web' && !isIPhone() ? 'one-time-code' : 'off';

/** The `autoComplete` of a password that is being chosen. Without it Chrome would fill in the old password. */
export const BEING_CHOSEN = Platform.select({ web: 'new-password' } as const);

/** The props of a password input. While the password is visible, a phone would by itself open the Chinese keyboard. */
export const secretInput = (isHidden: boolean, keyboardType?: KeyboardTypeOptions) => ({
  secureTextEntry: isHidden,
  keyboardType: keyboardType ?? (isHidden ? 'default' : LATIN_KEYBOARD),
  // With the keyboard for addresses a browser would tell a screen reader that the password is no valid address.
  'aria-invalid': false,
});

const styles = StyleSheet.create({
  eye: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  image: { width: px2dp(20), height: px2dp(20) },
});
