import { OnceTouch, Picture } from 'orvik-app-basic-module';
import { Platform, StyleSheet } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { AdvertisementImage } from '@/model/api';
import { noTokenFile } from '@/net/fileLinks';
import { Actions } from '@/shell/base/Actions';
import { Swiper } from './Swiper';

/** "ad" is the advert at the launch, when no other scene is open yet. "normal" is a banner inside a page. */
export type SwiperKind = 'ad' | 'normal';

interface ImageSwiperProps {
  swiperType: SwiperKind;
  imageArray: readonly AdvertisementImage[];
  height: number;
}

const looks = { ad: { interval: 800, dotsBottom: 16 }, normal: { interval: 5000, dotsBottom: 5 } };

/** A browser sends no headers for a picture. */
const headers = Platform.OS === 'web' ? undefined : { isapp: 'true' };

/** The operator's advert pictures; a tap follows the picture's link. */
export function ImageSwiper({ swiperType, imageArray, height }: ImageSwiperProps) {
  if (imageArray.length === 0) return null;
  const slides = imageArray.map(({ imgId, imgPaht }) => (
    <OnceTouch
      key={imgId}
      style={styles.slide}
      aria-label={t('labels.advert' /* 广告 */)}
      onPress={() => follow(imgPaht ?? '', swiperType)}
    >
      <Picture source={{ uri: noTokenFile(imgId), headers }} style={styles.slide} resizeMode="stretch" />
    </OnceTouch>
  ));
  return <Swiper slides={slides} height={height} {...looks[swiperType]} />;
}

/** A link is a web page, or a page of the client written as `native.<page>`. */
function follow(link: string, kind: SwiperKind) {
  const isLaunch = kind === 'ad';
  const bare = link.replace(/^https?:\/\//i, '');
  if (!bare) return;
  if (bare.startsWith('native')) {
    if (isLaunch) Actions.reset('MainScreen');
    if (bare.split('.')[1] === 'public') Actions.push('ScramPublic', { isGotoTask: isLaunch });
  } else if (!/^[a-z][a-z\d+-]*:(?!\d)/i.test(bare)) {
    if (isLaunch) Actions.reset('ContractWebview', { url: link, title: '', sourceFrom: 'AD' });
    else Actions.push('ContractWebview', { url: link, title: '', isBanner: true });
  }
}

const styles = StyleSheet.create({ slide: { flex: 1 } });
