import { px2dp, radius, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/shell/base/theme';
import { ActionButton, type ActionButtonProps } from './ActionButton';

interface BottomButtonProps extends ActionButtonProps {
  /** A short line between this button and the next. */
  showLine?: boolean;
}

/** One of the buttons that share the foot of a page. */
export const BottomButton = ({ showLine, ...button }: BottomButtonProps) => (
  <>
    <ActionButton {...button} place="row" />
    {showLine && <View style={styles.line} />}
  </>
);

/** Holds the `BottomButton`s of a page or a sheet. */
export const ButtonRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: space.l, borderRadius: radius.round, overflow: 'hidden' },
  line: { alignSelf: 'center', width: 1, height: px2dp(20), backgroundColor: colors.theme },
});
