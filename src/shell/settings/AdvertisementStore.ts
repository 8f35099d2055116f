import { action, observableRef, when } from 'mobx';
import type { AdvertisementGroup, AdvertisementImage } from '@/model/api';
import { AuthApi } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { settings } from './settings';

/** The operator's adverts for drivers. */
class Advertisements {
  @observableRef private accessor groups: readonly AdvertisementGroup[] = [];
  private readonly loader = new RecordLoader(
    () => AuthApi.getAdvertisementService().getAdverMentInfoByType('drivr'),
    action((groups) => {
      this.groups = groups ?? [];
    }),
    { isPublic: true },
  );

  /** Pictures of the My tab. */
  get bannerList() {
    return this.imagesOf('myPage');
  }

  /** Loads the adverts once they are known to be on, however late that is; gives the pictures of the launch advert. */
  async getAdvertisement() {
    await when(() => settings.isAdvertOn);
    await this.loader.load();
    return this.imagesOf('startPage');
  }

  private imagesOf(node: string): readonly AdvertisementImage[] {
    return this.groups.filter((group) => group.advertisementNode === node).at(-1)?.imgList ?? [];
  }
}

export const AdvertisementStore = new Advertisements();
