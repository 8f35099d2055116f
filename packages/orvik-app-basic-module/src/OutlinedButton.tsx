import { StyleSheet, Text } from 'react-native';
import { basicColors } from './colors';
import { OnceTouch, type OnceTouchProps } from './OnceTouch';
import { px2dp, px2sp, radius, space } from './scale';

/** The one button of a view that stands in for content. */
export const OutlinedButton = ({
  text,
  style,
  onPress,
}: { text?: string } & Pick<OnceTouchProps, 'style' | 'onPress'>) => (
  <OnceTouch style={[styles.button, style]} onPress={onPress}>
    <Text style={styles.text}>{text}</Text>
  </OnceTouch>
);

const styles = StyleSheet.create({
  button: {
    minWidth: px2dp(100),
    minHeight: 44,
    paddingHorizontal: space.l,
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: basicColors.placeholder,
    backgroundColor: basicColors.white,
  },
  text: { textAlign: 'center', fontSize: px2sp(15), fontWeight: 'bold', color: basicColors.text },
});
