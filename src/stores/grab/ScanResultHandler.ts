import { Actions } from '@/shell/base/Actions';
import { dealUnLogin } from '@/stores/certification/goodsGate';

let atGate = 0;

/** The one way in for goods that a link or a scanned code names. */
export const ScanResultHandler = {
  /** Opens the goods, unless their page is open already: a second one would answer the same events. */
  async queryIsOverdue(billCode: string) {
    atGate++;
    const isBlocked = await dealUnLogin();
    atGate--;
    if (isBlocked || Actions.isOpen('SourceOfGoodsPage', { billCode })) return;
    Actions.push('SourceOfGoodsPage', { billCode, findGoods: true });
  },

  /** A page of goods is open, or about to be. */
  get isShowingGoods() {
    return atGate > 0 || Actions.isOpen('SourceOfGoodsPage');
  },
};
