import { radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';

export const NameLine = ({ name, mark }: { name: string; mark?: string }) => (
  <View style={rowStyles.line}>
    <Text style={styles.name} numberOfLines={1}>
      {name}
    </Text>
    {mark ? <Text style={styles.mark}>{mark}</Text> : null}
  </View>
);

export const rowStyles = StyleSheet.create({
  /** A card of one line. */
  row: { ...whiteCard, flexDirection: 'row', alignItems: 'center', columnGap: space.m },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  /** Takes the room between a row's picture and its button. */
  words: { flex: 1, rowGap: space.xs },
});

const styles = StyleSheet.create({
  name: { ...textStyles.title, flexShrink: 1 },
  mark: {
    ...textStyles.note,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: colors.theme,
    color: colors.themeText,
  },
});
