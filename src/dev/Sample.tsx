import { px2sp } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/shell/base/theme';

/** One widget in one of its states, under a caption. */
export const Sample = ({ title, children }: { title: string; children: ReactNode }) => (
  <View role="group" aria-label={title}>
    <Text style={styles.caption}>{title}</Text>
    {children}
  </View>
);

/** Brings up what is not drawn by itself: a dialog, a picker, a page. */
export const Opener = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" style={styles.opener} onPress={onPress}>
    <Text>{title}</Text>
  </Pressable>
);

/** What a widget has told its owner. */
export const Reported = ({ value }: { value: unknown }) => (
  <Text style={styles.caption} testID="reported">
    {JSON.stringify(value)}
  </Text>
);

const styles = StyleSheet.create({
  caption: { padding: 12, paddingBottom: 6, fontSize: px2sp(12), color: colors.textSoft },
  opener: { padding: 14, borderBottomWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
});
