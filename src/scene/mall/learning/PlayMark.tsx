import { px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/shell/base/theme';

/** The second character keeps an iPhone from drawing it as an emoji. */
const SIGN = '▶\uFE0E';

export const PlayMark = ({ size }: { size: number }) => (
  <View style={[styles.disc, { width: px2dp(size), height: px2dp(size), borderRadius: px2dp(size) }]} aria-hidden>
    <Text allowFontScaling={false} style={[styles.sign, { fontSize: px2dp(size * 0.4) }]}>
      {SIGN}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.veil },
  // A triangle's weight lies left of its middle.
  sign: { marginLeft: space.xs, color: colors.white },
});
