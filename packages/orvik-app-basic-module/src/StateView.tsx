import { observer } from 'mobx-react-lite';
import { ActivityIndicator, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { basicColors, hostColors } from './colors';
import { BasicModuleImages, prefetchImage } from './images';
import { OutlinedButton } from './OutlinedButton';
import { Picture } from './Picture';
import { px2dp, px2sp, space } from './scale';
import { AppBasicModule } from './texts';

prefetchImage(BasicModuleImages.default.no_network);
prefetchImage(BasicModuleImages.default.failed);

export interface StateViewProps {
  /** A wheel turns in place of all else. */
  isLoading?: boolean;
  picture?: ImageSourcePropType;
  text?: string;
  button?: { text?: string; onPress?: () => void };
}

/**
 * Stands in the place of what is loading, empty, out of reach or has failed, on the ground of its page. All states
 * have the same room, so that nothing jumps when one follows the other.
 */
export const StateView = observer(({ isLoading, picture, text, button }: StateViewProps) => (
  <View style={styles.place}>
    {isLoading ? (
      <ActivityIndicator size="large" color={hostColors.theme} aria-label={AppBasicModule.appData.loadingNow} />
    ) : (
      <>
        {picture !== undefined && <Picture style={styles.picture} source={picture} resizeMode="contain" aria-hidden />}
        {Boolean(text) && <Text style={styles.text}>{text}</Text>}
        {button && <OutlinedButton {...button} />}
      </>
    )}
  </View>
));

const styles = StyleSheet.create({
  place: {
    minHeight: px2dp(290),
    padding: space.l,
    rowGap: space.l,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  picture: { width: px2dp(112), height: px2dp(84) },
  text: { textAlign: 'center', fontSize: px2sp(15), color: basicColors.text },
});
