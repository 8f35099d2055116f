import { OnceTouch, px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors, textStyles } from '@/shell/base/theme';

export interface Choice {
  text: string;
  /** Red: it cannot be taken back. */
  isDestructive?: boolean;
  onPress: () => void;
}

interface ChoicePanelProps {
  title?: string;
  choices: readonly Choice[];
  cancel: Choice;
  /** As wide as the screen, for its lower edge; otherwise a card for the middle. */
  isSheet?: boolean;
}

/** The body of a modal that asks for one of a few ways. */
export const ChoicePanel = ({ title, choices, cancel, isSheet }: ChoicePanelProps) => (
  <View style={[styles.panel, isSheet ? styles.sheet : styles.card]}>
    {title ? (
      <View style={[styles.row, styles.underlined]}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      </View>
    ) : null}
    {choices.map(({ text, isDestructive, onPress }) => (
      <OnceTouch key={text} style={[styles.row, styles.underlined]} onPress={onPress}>
        <Text style={[styles.text, isDestructive && styles.destructive]}>{text}</Text>
      </OnceTouch>
    ))}
    <OnceTouch style={[styles.row, isSheet && styles.apart]} onPress={cancel.onPress}>
      <Text style={[styles.text, styles.cancel]}>{cancel.text}</Text>
    </OnceTouch>
  </View>
);

const styles = StyleSheet.create({
  panel: { backgroundColor: colors.white, overflow: 'hidden' },
  card: { alignSelf: 'center', width: px2dp(260), borderRadius: radius.card },
  sheet: {
    alignSelf: 'stretch',
    paddingBottom: AppGlobal.SafetyHeight,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
  row: { minHeight: Math.max(44, px2dp(50)), padding: space.s, alignItems: 'center', justifyContent: 'center' },
  underlined: { borderBottomWidth: 1, borderColor: colors.line },
  apart: { boxSizing: 'content-box', paddingVertical: 0, borderTopWidth: 8, borderColor: colors.page },
  title: { ...textStyles.label, textAlign: 'center' },
  text: { ...textStyles.body, textAlign: 'center' },
  destructive: { color: colors.alert },
  cancel: { color: colors.textSoft },
});
