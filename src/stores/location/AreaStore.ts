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
  /** When the tree was downloaded, by the phone's clock. With 0 the next login or start downloads it again. */
  private cameAt = 0;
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
    void StorageUtil.saveObjectData(StorageKeys.AreaKey, tree);
    this.noteAge(Date.now());
  }

  /** Reads the stored tree, unless a download was faster. */
  async getAreaFromStore() {
    const [tree, cameAt] = await Promise.all([
      StorageUtil.getObjectData<AreaTreeNode[]>(StorageKeys.AreaKey).catch(() => '' as const),
      StorageUtil.getStringData(StorageKeys.AREAS_CAME_AT).catch(() => ''),
    ]);
    if (!Array.isArray(tree) || this.isAreaFromStore()) return;
    this.tree = tree;
    this.cameAt = Number(cameAt);
  }

  download_city() {
    void this.loader.load();
  }

  /** The tree is large and seldom changes, so it is downloaded once a day. A start's first cards do not wait for it. */
  async renewOld() {
    if (!this.isAreaFromStore()) await this.getAreaFromStore();
    if (Math.abs(Date.now() - this.cameAt) > A_DAY) this.download_city();
  }

  /** Makes the next login download the tree again. */
  expire() {
    this.noteAge(0);
  }

  private noteAge(cameAt: number) {
    this.cameAt = cameAt;
    void StorageUtil.saveStringData(StorageKeys.AREAS_CAME_AT, String(cameAt));
  }
}

export const AreaStore = new Areas();

session.register({ configure: () => void AreaStore.renewOld(), reset: () => AreaStore.expire() });
