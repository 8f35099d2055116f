import type { AreaTreeNode } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { AuthApi } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';

const A_DAY = 24 * 3_600_000;
const NOT_SERVED = '台湾省';

/** Provinces, their cities and districts; kept for the next run. */
class Areas {
  tree: readonly AreaTreeNode[] = [];
  private cameAt = Number.NEGATIVE_INFINITY;
  private readonly loader = new RecordLoader(
    () => AuthApi.getAreaService().getTreeArea(),
    (provinces) => this.setArea(provinces.filter(({ name }) => name !== NOT_SERVED)),
    { isUsable: Array.isArray },
  );

  getArea() {
    return this.tree;
  }

  /** Nothing until there is a tree. */
  isAreaFromStore() {
    return this.tree.length > 0 ? this.tree : undefined;
  }

  /** An empty tree never replaces one that the driver can work with. */
  setArea(tree: readonly AreaTreeNode[]) {
    if (tree.length === 0) return;
    this.tree = tree;
    this.cameAt = Date.now();
    void StorageUtil.saveObjectData(StorageKeys.AreaKey, tree);
  }

  /** A download that was faster stays. */
  async getAreaFromStore() {
    const stored = await StorageUtil.getObjectData<AreaTreeNode[]>(StorageKeys.AreaKey).catch(() => '' as const);
    if (Array.isArray(stored) && !this.isAreaFromStore()) this.tree = stored;
  }

  download_city() {
    void this.loader.load();
  }

  /** It is large, and changes once a year. */
  renew() {
    if (Math.abs(Date.now() - this.cameAt) > A_DAY) this.download_city();
  }
}

export const AreaStore = new Areas();

session.register({ configure: () => AreaStore.renew() });
