import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { px2dp } from './scale';

/** The room of what has not come. Below a title bar, its middle is clear of the toast that says why. */
export const MissingPlace = ({ children }: { children: ReactNode }) => <View style={styles.place}>{children}</View>;

const styles = StyleSheet.create({ place: { height: px2dp(290), alignItems: 'center', justifyContent: 'center' } });
