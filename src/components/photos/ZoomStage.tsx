import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { colors } from '@/shell/base/theme';

/** The black ground on which a picture is moved and enlarged. */
export const ZoomStage = ({ children, ...handlers }: ViewProps & { children: ReactNode }) => (
  <View {...handlers} style={styles.stage}>
    <View style={styles.middle}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  stage: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    backgroundColor: colors.black,
    // Keeps a browser from enlarging the whole page with two fingers.
    ...(Platform.OS === 'web' && { touchAction: 'none', userSelect: 'none' }),
  },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
