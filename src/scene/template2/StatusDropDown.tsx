import { BOUNCE_TIME, OnceTouch, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { RedDot } from '@/components/RedDot';
import { colors } from '@/shell/base/theme';

interface StatusDropDownProps {
  value: string;
  /** "main" is filled. */
  type?: 'main';
  isOpen: boolean;
  /** Something new waits in a list that is not chosen. */
  hasNews?: boolean;
  clickCallBack(): void;
}

/** The button that drops a sheet of chips. */
export function StatusDropDown({ value, type, isOpen, hasNews, clickCallBack }: StatusDropDownProps) {
  const color = type === 'main' ? colors.onTheme : colors.text;
  return (
    <OnceTouch style={styles.touch} aria-expanded={isOpen} onceTouchTime={BOUNCE_TIME} onPress={clickCallBack}>
      <View style={[styles.button, type === 'main' && styles.main]}>
        <Text style={[styles.text, { color }]}>{value}</Text>
        <Arrow to="down" color={color} />
      </View>
      {hasNews && <RedDot style={styles.news} />}
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  touch: { minHeight: 44, justifyContent: 'center' },
  button: {
    minWidth: px2dp(100),
    minHeight: 38,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: space.xs,
    paddingHorizontal: space.s,
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  news: { position: 'absolute', top: 2, right: -2 },
  main: { backgroundColor: colors.theme },
  text: { fontSize: px2sp(17) },
});
