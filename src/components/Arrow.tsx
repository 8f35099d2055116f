import { Picture, px2dp } from 'orvik-app-basic-module';
import { Images } from '@/shell/base/Images';

interface ArrowProps {
  /** To the right it leads to another page; downwards it opens a choice. */
  to?: 'right' | 'down';
  size?: number;
  color?: string;
}

export const Arrow = ({ to = 'right', size = 12, color }: ArrowProps) => (
  <Picture
    source={to === 'right' ? Images.common.icon_right_arrow : Images.icon_iconfont_up}
    style={{ width: px2dp(size), height: px2dp(size) }}
    tintColor={color}
    resizeMode="contain"
    aria-hidden
  />
);
