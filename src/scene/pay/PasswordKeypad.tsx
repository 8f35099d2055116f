import { Picture, px2dp, px2sp, radius, space, Toast } from 'orvik-app-basic-module';
import { type ReactNode, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';

const PAY_PASSWORD_LENGTH = 6;

interface PasswordKeypadProps {
  /** Gets the six digits. Until its promise has ended no key works; then the boxes are emptied. */
  onEntered: (digits: string) => unknown;
  /** Stands between the boxes and the keys. */
  children?: ReactNode;
}

/** Six boxes over keys of its own, so that no keyboard app of the phone sees a pay password. */
export function PasswordKeypad({ onEntered, children }: PasswordKeypadProps) {
  // A ref, because a slow phone may deliver two presses before it draws the first.
  const digits = useRef('');
  const [count, setCount] = useState(0);
  const isFull = () => digits.current.length === PAY_PASSWORD_LENGTH;

  function keep(typed: string) {
    digits.current = typed;
    setCount(typed.length);
  }

  async function type(digit: string) {
    if (isFull()) return;
    keep(digits.current + digit);
    if (!isFull()) return;
    try {
      await onEntered(digits.current);
    } finally {
      keep('');
    }
  }

  const erase = () => isFull() || keep(digits.current.slice(0, -1));
  const finish = () => isFull() || Toast.fail(t('appDriverHint:toast.pwdError' /* 密码错误 */));
  const digitKey = (digit: string) => (
    <Key key={digit} onPress={() => void type(digit)}>
      <Text style={styles.digit}>{digit}</Text>
    </Key>
  );

  return (
    <View style={styles.whole}>
      <View
        style={styles.boxes}
        accessible
        role="status"
        aria-label={t('labels.digitsEntered' /* 已输入{{digits}}位 */, { digits: count })}
      >
        {Array.from({ length: PAY_PASSWORD_LENGTH }, (_, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a box is nothing but its place
          <View key={place} style={styles.box}>
            {place < count && <View style={styles.dot} />}
          </View>
        ))}
      </View>
      <View style={styles.between}>{children}</View>
      <View style={styles.keys}>
        {[...'123456789'].map(digitKey)}
        <Key isSide onPress={finish}>
          <Text style={textStyles.body}>{t('pay.cus_20' /* 完成 */)}</Text>
        </Key>
        {digitKey('0')}
        <Key isSide label={t('labels.delete' /* 删除 */)} onPress={erase}>
          <Picture source={Images.common.keyboard_delete} style={styles.erase} />
        </Key>
      </View>
    </View>
  );
}

interface KeyProps {
  label?: string;
  isSide?: boolean;
  onPress: () => void;
  children: ReactNode;
}

const Key = ({ label, isSide, onPress, children }: KeyProps) => (
  <Pressable
    accessibilityRole="button"
    aria-label={label}
    style={({ pressed }) => [styles.key, (isSide || pressed) && styles.shaded]}
    onPress={onPress}
  >
    {children}
  </Pressable>
);

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  whole: { flexGrow: 1 },
  boxes: { flexDirection: 'row', justifyContent: 'center', gap: space.s },
  box: {
    ...centred,
    width: px2dp(44),
    height: px2dp(44),
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: colors.faded,
    backgroundColor: colors.white,
  },
  dot: { width: px2dp(10), height: px2dp(10), borderRadius: px2dp(5), backgroundColor: colors.text },
  between: { flexGrow: 1, minHeight: px2dp(24) },
  keys: { flexDirection: 'row', flexWrap: 'wrap', backgroundColor: colors.white },
  key: {
    ...centred,
    width: '33.33%',
    minHeight: Math.max(48, px2dp(54)),
    borderTopWidth: 1,
    borderRightWidth: 1,
    borderColor: colors.line,
  },
  shaded: { backgroundColor: colors.pill },
  digit: { fontSize: px2sp(22), color: colors.text },
  erase: { width: px2dp(24), height: px2dp(24) },
});
