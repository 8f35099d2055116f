import { OnceTouch, Picture, px2dp } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet } from 'react-native';

interface IconButtonProps {
  icon: ImageSourcePropType;
  /** What screen readers call it. */
  label: string;
  onPress: () => void;
  /** Lies over the icon, as a red dot does. */
  children?: ReactNode;
}

export const IconButton = ({ icon, label, onPress, children }: IconButtonProps) => (
  <OnceTouch aria-label={label} style={styles.button} onPress={onPress}>
    <Picture source={icon} style={styles.icon} resizeMode="contain" />
    {children}
  </OnceTouch>
);

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: px2dp(22), height: px2dp(22) },
});
