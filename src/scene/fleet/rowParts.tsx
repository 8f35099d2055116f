import { Picture, px2dp } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';

export const Head = ({ fileId }: { fileId: string | null | undefined }) => (
  <Picture source={fileId ? { uri: getNormalImageUrl(fileId) } : Images.icon_my_defautp} style={styles.head} />
);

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
  row: { ...whiteCard, flexDirection: 'row', alignItems: 'center', columnGap: px2dp(10) },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: px2dp(8) },
  /** Takes the room between a row's picture and its button. */
  words: { flex: 1, rowGap: px2dp(4) },
});

const styles = StyleSheet.create({
  head: { width: px2dp(40), height: px2dp(40), borderRadius: px2dp(20) },
  name: { ...textStyles.title, flexShrink: 1 },
  mark: {
    ...textStyles.note,
    paddingHorizontal: px2dp(6),
    borderWidth: 1,
    borderRadius: px2dp(10),
    borderColor: colors.theme,
    color: colors.themeText,
  },
});
