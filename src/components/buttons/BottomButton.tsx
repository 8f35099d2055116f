import { space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton, type ActionButtonProps } from './ActionButton';

/** One of the buttons that share the foot of a page. */
export const BottomButton = (button: ActionButtonProps) => <ActionButton {...button} place="row" />;

/** Holds the `BottomButton`s of a page or a sheet, apart: a thumb that slips from a yes must not say no. */
export const ButtonRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: space.m, marginHorizontal: space.l },
});
