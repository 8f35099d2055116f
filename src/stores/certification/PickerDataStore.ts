import type { OperatorNode } from '../../model/api';
import { AuthApi } from '../../net/services';
import { inBackground } from '../../shell/base/background';
import { registerFormRoot } from '../../shell/base/formRoots';
import { session } from '../../shell/base/session';

/** Choices that forms offer. */
class PickerData {
  operatorList: OperatorNode[] = [];
  /** The operator of the area in which the driver logs in, otherwise the first. */
  defaultOperator: OperatorNode | undefined;

  getOperatorList() {
    const both = Promise.all([
      AuthApi.getEnterpriseService().getOperatorList(),
      AuthApi.getLoginService().getLoginArea(),
    ]);
    inBackground(both, ([tree, area]) => {
      this.operatorList = tree?.nodes ?? [];
      const isOfArea = ({ areaName }: OperatorNode) => area?.includes(areaName.split('-', 1)[0] ?? '');
      this.defaultOperator = this.operatorList.find(isOfArea) ?? this.operatorList[0];
    });
  }
}

export const PickerDataStore = new PickerData();

session.register({ configure: () => PickerDataStore.getOperatorList() });
registerFormRoot('PickerDataStore', PickerDataStore);
