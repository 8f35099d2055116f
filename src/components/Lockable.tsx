import type { Ref } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

export interface LockableProps extends ViewProps {
  ref?: Ref<View>;
  isLocked: boolean;
}

/** Nothing in it can be changed while it is locked, in a browser not even by keys. */
export const Lockable = ({ isLocked, style, ...view }: LockableProps) => (
  // Otherwise Android would create this view only while it is locked, and move all its children each time.
  <View {...view} style={[style, isLocked && styles.locked]} collapsable={false} {...{ inert: isLocked }} />
);

const styles = StyleSheet.create({ locked: { pointerEvents: 'none' } });
