import type { AdvertisementImage } from '../../model/api';
import { AuthApi } from '../../net/services';

/** The operator's adverts for drivers. */
class Advertisements {
  /** Pictures of the My tab. */
  bannerList: AdvertisementImage[] = [];

  /** Loads the adverts; gives the pictures of the launch advert. */
  async getAdvertisement() {
    const groups = (await AuthApi.getAdvertisementService().getAdverMentInfoByType('drivr')) ?? [];
    const imagesOf = (node: string) => groups.filter((group) => group.advertisementNode === node).at(-1)?.imgList ?? [];
    this.bannerList = imagesOf('myPage');
    return imagesOf('startPage');
  }
}

export const AdvertisementStore = new Advertisements();
