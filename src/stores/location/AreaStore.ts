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
  /** By the phone's clock; 0 when the next login or start is to ask for it. */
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

  /** A download that was faster stays. */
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

  /** It is large, and seldom changes. At a start the first cards do not wait for it to be read. */
  async renewOld() {
    if (!this.isAreaFromStore()) await this.getAreaFromStore();
    if (Math.abs(Date.now() - this.cameAt) > A_DAY) this.download_city();
  }

  /** The next login asks for it anew. */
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
