import { px2sp, radius, space } from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/shell/base/theme';

const SIDE = 300;
const CORNER_LINE = 6;
const BAR_HEIGHT = 4;
const SWEEP_TIME = 3000;

/** Lies over the camera: a clear square with marked corners in a dim mask, and a hint below it. */
export const ScanFrameView = ({ hintText, isShowScanBar }: { hintText: string; isShowScanBar: boolean }) => (
  <View style={StyleSheet.absoluteFill}>
    <View style={styles.mask} />
    <View style={styles.row}>
      <View style={styles.mask} />
      <View style={styles.square}>
        {isShowScanBar && <ScanBar />}
        <View style={[styles.corner, styles.top, styles.left]} />
        <View style={[styles.corner, styles.top, styles.right]} />
        <View style={[styles.corner, styles.bottom, styles.left]} />
        <View style={[styles.corner, styles.bottom, styles.right]} />
      </View>
      <View style={styles.mask} />
    </View>
    <View style={styles.mask}>
      <Text style={styles.hint}>{hintText}</Text>
    </View>
  </View>
);

function ScanBar() {
  const [translateY] = useState(() => new Animated.Value(CORNER_LINE));
  useEffect(() => {
    const sweeps = Animated.loop(
      Animated.timing(translateY, {
        toValue: SIDE - CORNER_LINE - BAR_HEIGHT,
        duration: SWEEP_TIME,
        easing: Easing.linear,
        isInteraction: false,
        useNativeDriver: Platform.OS !== 'web',
      }),
    );
    sweeps.start();
    return () => sweeps.stop();
  }, [translateY]);
  return <Animated.View style={[styles.bar, { transform: [{ translateY }] }]} />;
}

const styles = StyleSheet.create({
  mask: { flex: 1, backgroundColor: colors.backdrop },
  row: { flexDirection: 'row' },
  square: { width: SIDE, height: SIDE },
  corner: { position: 'absolute', width: 32, height: 32, borderColor: colors.theme },
  top: { top: 0, borderTopWidth: CORNER_LINE },
  bottom: { bottom: 0, borderBottomWidth: CORNER_LINE },
  left: { left: 0, borderLeftWidth: CORNER_LINE },
  right: { right: 0, borderRightWidth: CORNER_LINE },
  bar: { height: BAR_HEIGHT, marginHorizontal: space.s, borderRadius: radius.tag, backgroundColor: colors.theme },
  hint: {
    marginTop: space.xl,
    marginHorizontal: space.l,
    textAlign: 'center',
    fontSize: px2sp(15),
    color: colors.white,
  },
});
