/** What the mall's pages have in common. */
import { Picture, px2dp, px2sp } from 'orvik-app-basic-module';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';

/** The look of the driver's points. */
export const largeFigure = { fontSize: px2sp(30), fontWeight: 'bold', color: colors.text } as const;

interface MallPictureProps {
  /** A file id or an address. */
  file: string | null | undefined;
  style: StyleProp<ImageStyle>;
}

export const MallPicture = ({ file, style }: MallPictureProps) => (
  <Picture source={file ? { uri: getNormalImageUrl(file) } : undefined} style={[styles.ground, style]} aria-hidden />
);

/** On a picture, `ink` is the colour of the texts beside the coin. */
export const Coin = ({ ink }: { ink?: string }) => (
  <Picture source={Images.shop.my_points_icon} style={styles.coin} tintColor={ink} aria-hidden />
);

const styles = StyleSheet.create({
  ground: { backgroundColor: colors.pill },
  coin: { width: px2dp(20), height: px2dp(20) },
});
