import { Actions } from '@/shell/base/Actions';
import { dealUnLogin } from '@/stores/certification/goodsGate';
import { subjectOf } from './grabResult';

let atGate = 0;

/** The one way in for goods that a link or a scanned code names. */
export const ScanResultHandler = {
  /**
   * Opens the goods, unless the driver sees them already. An older page of the same goods closes: both would answer the
   * same events.
   */
  async queryIsOverdue(billCode: string) {
    atGate++;
    const isBlocked = await dealUnLogin();
    atGate--;
    const shown = Actions.currentParams;
    // The page that opens from the driver's history has no button to take the goods.
    if (isBlocked || (subjectOf(shown) === billCode && shown.isShowBtn !== false)) return;
    Actions.closeAll('SourceOfGoodsPage', (params) => subjectOf(params) === billCode);
    Actions.push('SourceOfGoodsPage', { billCode, findGoods: true });
  },

  /** A page of goods is open, or about to be. */
  get isShowingGoods() {
    return atGate > 0 || Actions.isOpen('SourceOfGoodsPage');
  },
};
