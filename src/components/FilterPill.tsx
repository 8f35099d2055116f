import { BOUNCE_TIME, OnceTouch, space } from 'orvik-app-basic-module';
import { HEAD_LINE_HEIGHT, PILL_HEIGHT } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';
import { Arrow } from './Arrow';

interface FilterPillProps {
  title: string;
  /** The name of the active filter. Undefined while everything is shown. */
  chosen: string | undefined;
  isOpen: boolean;
  onPress: () => void;
}

/** Opens the filters of a list. It shows the active filter, or the driver would take the filtered rows for all rows. */
export const FilterPill = ({ title, chosen, isOpen, onPress }: FilterPillProps) => (
  <OnceTouch
    style={styles.touch}
    aria-label={[title, chosen].filter(Boolean).join(' ')}
    aria-expanded={isOpen}
    onceTouchTime={BOUNCE_TIME}
    onPress={onPress}
  >
    <View style={[styles.pill, chosen && styles.filtering]}>
      <Text style={chosen ? styles.chosen : textStyles.label} numberOfLines={1}>
        {chosen ?? title}
      </Text>
      <Arrow to="down" size={10} color={chosen && colors.themeText} />
    </View>
  </OnceTouch>
);

const styles = StyleSheet.create({
  touch: { minHeight: HEAD_LINE_HEIGHT, justifyContent: 'center' },
  pill: {
    minHeight: PILL_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: space.xs,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderRadius: PILL_HEIGHT / 2,
    borderColor: colors.pill,
    backgroundColor: colors.pill,
  },
  filtering: { borderColor: colors.theme, backgroundColor: colors.themePale },
  chosen: { ...textStyles.link, fontWeight: 'bold' },
});
