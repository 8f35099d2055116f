import { OnceTouch, Picture, px2dp } from 'orvik-app-basic-module';
import { type ImageSourcePropType, StyleSheet } from 'react-native';

interface IconButtonProps {
  icon: ImageSourcePropType;
  label: string;
  onPress: () => void;
}

export const IconButton = ({ icon, label, onPress }: IconButtonProps) => (
  <OnceTouch aria-label={label} style={styles.button} onPress={onPress}>
    <Picture source={icon} style={styles.icon} resizeMode="contain" />
  </OnceTouch>
);

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: px2dp(22), height: px2dp(22) },
});
