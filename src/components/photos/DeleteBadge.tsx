import { OnceTouch, Picture } from 'orvik-app-basic-module';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';

interface DeleteBadgeProps {
  /** What is deleted, for screen readers, where there are several. */
  of?: string;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
  testID?: string;
}

/** The cross over the upper right corner of a picture. Its touch area reaches into the picture. */
export const DeleteBadge = ({ of = '', style, ...touch }: DeleteBadgeProps) => (
  <OnceTouch style={[styles.reach, style]} aria-label={`${t('labels.delete' /* 删除 */)} ${of}`.trim()} {...touch}>
    <Picture style={styles.cross} source={Images.common.delete_red} />
  </OnceTouch>
);

const styles = StyleSheet.create({
  reach: { position: 'absolute', top: -10, right: -10, width: 44, height: 44, alignItems: 'flex-end' },
  cross: { width: 20, height: 20 },
});
