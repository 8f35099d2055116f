import { action, observableRef } from 'mobx';
import type { OperatorNode } from '@/model/api';
import { AuthApi } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';

/** The operators with whom drivers and vehicles can be certified. Loaded at the start, because a new form needs one. */
class Operators {
  /** The platform itself, then the operators under it. */
  @observableRef accessor operatorList: readonly OperatorNode[] = [];
  /** The operator of the area in which the driver logs in, otherwise the first. */
  @observableRef accessor defaultOperatorItem: OperatorNode | undefined;
  private readonly loader = new RecordLoader(
    () => Promise.all([AuthApi.getEnterpriseService().getOperatorList(true), AuthApi.getLoginService().getLoginArea()]),
    ([tree, area]) => this.apply(tree?.nodes?.[0], area),
  );

  getOperatorList() {
    void this.loader.load();
  }

  @action private apply(root: OperatorNode | undefined, area: string | string[] | undefined) {
    if (root) this.operatorList = [{ ...root, childrens: [] }, ...(root.childrens ?? [])];
    this.defaultOperatorItem =
      this.operatorList.find(({ areaName }) => {
        const province = areaName?.split('-', 1)[0];
        return province && area?.includes(province);
      }) ?? this.operatorList[0];
  }
}

export const OperatorStore = new Operators();

session.register({ configure: () => OperatorStore.getOperatorList() });
