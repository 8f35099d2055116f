import { px2dp } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/shell/base/theme';
import { ActionButton } from './ActionButton';
import { ButtonStyles, ROUND } from './ButtonStyles';
import type { CardButtonProps } from './CardButton';

export interface BottomButtonProps extends CardButtonProps {
  /** A short line between this button and the next. */
  showLine?: boolean;
}

/** A button of the bar at the foot of a page. The buttons of a row share its width. */
export function BottomButton({ type, style, textStyle, showLine, ...others }: BottomButtonProps) {
  const isMain = type === 'main';
  return (
    <>
      <ActionButton
        {...others}
        disable={type === 'disabled'}
        style={[isMain ? ButtonStyles.twoButtonMain : ButtonStyles.twoButtonAuxiliary, styles.filling, style]}
        textStyle={[isMain ? ButtonStyles.maxMainText : ButtonStyles.maxAuxiliaryText, textStyle]}
      />
      {showLine && <View style={styles.line} />}
    </>
  );
}

/** Holds the `BottomButton`s of a page or a sheet. */
export const ButtonRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: px2dp(16), borderRadius: ROUND, overflow: 'hidden' },
  filling: { flex: 1, width: 'auto' },
  line: { alignSelf: 'center', width: 1, height: px2dp(20), backgroundColor: colors.theme },
});
