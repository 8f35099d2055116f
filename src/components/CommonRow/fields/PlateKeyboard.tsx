import { Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';
import { TransparentModal } from './TransparentModal';

const PROVINCES = '京津冀鲁晋蒙辽吉黑沪苏浙皖闽赣豫鄂湘粤桂渝川贵云藏陕甘琼新宁青港澳台';
/** No plate has an I or an O. */
const LETTERS = '1234567890QWERTYUPASDFGHJKLZXCVBNM';
const TRAILER_MARK = '挂';
/** Length of a new-energy vehicle's plate. */
const LONGEST_PLATE = 8;

export interface PlateKeyboardProps {
  showKeyBord?: boolean;
  /** The plate is a trailer's. */
  isGua?: boolean;
  maxLength?: number;
  /** Called when the driver presses the done key. The owner must then hide the keyboard. */
  callback?: (characters: string[]) => void;
}

/** Types a plate number: a province first, then letters and digits. What was typed stays while it is hidden. */
export function PlateKeyboard({ showKeyBord, isGua, maxLength = LONGEST_PLATE, callback }: PlateKeyboardProps) {
  const [inputs, setInputs] = useState<string[]>([]);
  const type = (key: string) => setInputs((typed) => (typed.length < maxLength ? [...typed, key] : typed));
  const isFirst = inputs.length === 0;
  const keys = isFirst ? PROVINCES : LETTERS + (isGua ? TRAILER_MARK : '');
  return (
    <TransparentModal visible={showKeyBord} label={t('labels.plateKeyboard' /* 车牌键盘 */)}>
      <View style={styles.backdrop}>
        <View style={styles.bar}>
          <Text style={styles.typed} role="status">
            {inputs.join('')}
          </Text>
          <Pressable accessibilityRole="button" style={styles.done} onPress={() => callback?.(inputs)}>
            <Text style={styles.doneText}>{t('carAuth.finish' /* 完成 */)}</Text>
          </Pressable>
        </View>
        <View style={styles.keys}>
          {[...keys].map((key) => (
            <Pressable
              key={key}
              accessibilityRole="button"
              style={({ pressed }) => [styles.cell, isFirst && styles.narrowCell, pressed && styles.pressed]}
              onPress={() => type(key)}
            >
              <View style={styles.key}>
                <Text style={styles.keyText} allowFontScaling={false}>
                  {key}
                </Text>
              </View>
            </Pressable>
          ))}
          <Pressable
            accessibilityRole="button"
            aria-label={t('labels.delete' /* 删除 */)}
            style={({ pressed }) => [styles.cell, styles.deleteCell, pressed && styles.pressed]}
            onPress={() => setInputs((typed) => typed.slice(0, -1))}
          >
            <View style={[styles.key, styles.deleteKey]}>
              <Picture source={Images.common.keyboard_delete} style={styles.deletePicture} />
            </View>
          </Pressable>
        </View>
      </View>
    </TransparentModal>
  );
}

const DONE_WIDTH = px2dp(72);

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.backdrop },
  bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: DONE_WIDTH, backgroundColor: colors.white },
  typed: { flex: 1, textAlign: 'center', fontSize: px2sp(20), letterSpacing: 2, color: colors.text },
  done: { minWidth: DONE_WIDTH, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  doneText: { fontSize: px2sp(17), color: colors.themeText },
  keys: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingTop: space.xs,
    paddingBottom: space.xs + AppGlobal.SafetyHeight,
    backgroundColor: colors.disabled,
  },
  // A cell is its key and the space around it, so that no tap falls between two keys.
  cell: { width: '10%', minHeight: 44, paddingVertical: space.xs, alignItems: 'center', justifyContent: 'center' },
  narrowCell: { width: '9.09%' },
  deleteCell: { width: '20%', marginLeft: 'auto' },
  pressed: { opacity: 0.5 },
  key: {
    width: px2dp(30),
    height: px2dp(35),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.tag,
    backgroundColor: colors.white,
  },
  deleteKey: { width: px2dp(70) },
  keyText: { fontSize: px2sp(20), color: colors.text },
  deletePicture: { width: px2dp(24), height: px2dp(24) },
});
