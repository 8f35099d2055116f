import { Image, type ImageSourcePropType, type ImageURISource, Platform } from 'react-native';
import { inThemeColour } from './Picture';

const picture = (source: ImageSourcePropType) => source;

/** The pictures that this package shows by itself. */
export const BasicModuleImages = {
  default: {
    no_data: inThemeColour(require('../assets/no_data.png')),
    no_network: inThemeColour(require('../assets/no_network.png')),
    failed: inThemeColour(require('../assets/failed.png')),
  },
  icon_clear_new: picture(require('../assets/clear.png')),
  switch_icon: picture(require('../assets/switch_icon.png')),
  right_arrow: picture(require('../assets/right_arrow.png')),
  icon_clear: picture(require('../assets/icon_clear.png')),
  icon_search_new: picture(require('../assets/icon_search_new.png')),
  check_selected: inThemeColour(require('../assets/reedselect.png')),
  check_normal: picture(require('../assets/reednormal.png')),
};

/** For a picture that is shown without a network: a browser cannot fetch it any more when it is needed. */
export function prefetchImage(source: ImageSourcePropType) {
  if (Platform.OS === 'web') Image.prefetch((source as ImageURISource).uri ?? '').catch(() => {});
}
