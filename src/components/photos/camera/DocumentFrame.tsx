import { px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors } from '@/shell/base/theme';
import type { Frame } from './frames';

/** Lies over the live picture and darkens all but the place of the document. It only guides: the photo is not cut. */
export const DocumentFrame = ({ shape, hint, landmarks = [] }: Frame) => (
  <View style={StyleSheet.absoluteFill}>
    <View style={[styles.shade, styles.band]} />
    <View style={styles.row}>
      <View style={[styles.shade, styles.side]} />
      <View style={[styles.frame, { aspectRatio: shape }]}>
        {landmarks.map(({ label, left, top, width, height }) => (
          <View
            key={label}
            style={[styles.landmark, { left: `${left}%`, top: `${top}%`, width: `${width}%`, height: `${height}%` }]}
          >
            <Text style={[styles.text, styles.label]}>{t(label)}</Text>
          </View>
        ))}
      </View>
      <View style={[styles.shade, styles.side]} />
    </View>
    <View style={[styles.shade, styles.band]}>
      <Text style={[styles.text, styles.hint]}>{t(hint)}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  shade: { backgroundColor: colors.veil },
  band: { flex: 1 },
  row: { flexDirection: 'row' },
  side: { width: '4%' },
  frame: { width: '92%', borderWidth: 2, borderColor: colors.theme },
  landmark: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: colors.theme,
    borderRadius: radius.card,
  },
  text: { textAlign: 'center', color: colors.white },
  // White alone would be lost on paper.
  label: { paddingHorizontal: space.xs, fontSize: px2sp(12), backgroundColor: colors.veil },
  hint: { margin: space.l, fontSize: px2sp(15) },
});
