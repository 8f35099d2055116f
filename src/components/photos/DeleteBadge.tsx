import { OnceTouch } from 'orvik-app-basic-module';
import { Image, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { t } from '../../i18n/I18nManager';
import { Images } from '../../shell/base/Images';

/** The cross over the upper right corner of a picture. Its touch area reaches into the picture. */
export const DeleteBadge = ({ style, onPress }: { style?: StyleProp<ViewStyle>; onPress: () => void }) => (
  <OnceTouch style={[styles.reach, style]} aria-label={t('labels.delete')} onPress={onPress}>
    <Image style={styles.cross} source={Images.common.icon_delete} />
  </OnceTouch>
);

const styles = StyleSheet.create({
  reach: { position: 'absolute', top: -10, right: -10, width: 44, height: 44, alignItems: 'flex-end' },
  cross: { width: 20, height: 20 },
});
