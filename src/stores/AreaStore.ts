import type { AreaTreeNode } from '../model/api';
import { StorageKeys } from '../model/StorageKeys';
import { AuthApi } from '../net/services';
import { StorageUtil } from '../platform/StorageUtil';
import { inBackground } from '../shell/base/background';
import { session } from '../shell/base/session';

const NOT_SERVED = '台湾省';

/** Provinces, their cities and districts; kept for the next run. */
class Areas {
  tree: readonly AreaTreeNode[] = [];

  async getAreaFromStore() {
    const stored = await StorageUtil.getObjectData<AreaTreeNode[]>(StorageKeys.AreaKey).catch(() => '' as const);
    if (Array.isArray(stored) && this.tree.length === 0) this.tree = stored;
  }

  download_city() {
    inBackground(AuthApi.getAreaService().getTreeArea(), (provinces) => {
      if (!provinces?.length) return;
      this.tree = provinces.filter(({ name }) => name !== NOT_SERVED);
      void StorageUtil.saveObjectData(StorageKeys.AreaKey, this.tree);
    });
  }
}

export const AreaStore = new Areas();

session.register({ configure: () => AreaStore.download_city() });
