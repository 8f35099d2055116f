import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';

interface TickedChoiceProps {
  isChosen: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** One line of a sheet in which one of several things is chosen. */
export const TickedChoice = ({ isChosen, onPress, children }: TickedChoiceProps) => (
  <OnceTouch role="radio" aria-checked={isChosen} style={styles.line} onPress={onPress}>
    <View style={styles.content}>{children}</View>
    {isChosen && <Picture source={Images.common.select_icon} style={styles.tick} resizeMode="contain" />}
  </OnceTouch>
);

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Math.max(44, px2dp(52)),
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderTopWidth: 1,
    borderColor: colors.separator,
    backgroundColor: colors.white,
  },
  content: { flex: 1 },
  tick: { width: px2dp(18), height: px2dp(18) },
});
