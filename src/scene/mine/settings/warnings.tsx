import { Picture, px2dp, px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Images } from '@/shell/base/Images';
import { balanced, colors, textStyles, whiteCard } from '@/shell/base/theme';

interface EndingWarningProps {
  title: string;
  note: string;
  consequences: readonly string[];
}

/** What a driver is to know before he ends his account. */
export const EndingWarning = ({ title, note, consequences }: EndingWarningProps) => (
  <>
    <Picture source={Images.warning} style={styles.sign} />
    <Text style={styles.title}>{title}</Text>
    <View style={styles.card}>
      <StarredNote text={note} />
      {consequences.map((text) => (
        <Text key={text} style={styles.consequence}>
          {text}
        </Text>
      ))}
    </View>
  </>
);

export const StarredNote = ({ text }: { text: string }) => (
  <Text style={textStyles.note}>
    <Text style={styles.star}>{'* '}</Text>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  sign: { alignSelf: 'center', width: px2dp(72), height: px2dp(72), marginTop: px2dp(32) },
  title: { ...textStyles.heading, marginVertical: space.m, textAlign: 'center' },
  card: { ...whiteCard, rowGap: space.l, marginHorizontal: space.l, marginBottom: space.l, padding: space.l },
  consequence: { ...textStyles.body, ...balanced, lineHeight: px2sp(21) },
  star: { color: colors.alert },
});
