import { Picture, px2dp } from 'orvik-app-basic-module';
import type { ImageSourcePropType } from 'react-native';
import { getNormalImageUrl } from '@/net/fileLinks';
import { Images } from '@/shell/base/Images';

interface AvatarProps {
  /** The picture that the person has chosen for himself. */
  fileId?: string | null;
  /** What is shown for somebody without a picture. */
  standIn?: ImageSourcePropType;
}

/** Somebody's head in a row, beside his name or what he says. */
export const Avatar = ({ fileId, standIn = Images.icon_my_defautp }: AvatarProps) => (
  <Picture source={fileId ? { uri: getNormalImageUrl(fileId) } : standIn} style={round} aria-hidden />
);

const round = { width: px2dp(40), height: px2dp(40), borderRadius: px2dp(20) };
