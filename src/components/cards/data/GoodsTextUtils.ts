import type { GoodsRecord } from '../../../model/api';

/** Which fields of a record hold its quantity and its units. */
export const GoodsTextUtils = {
  showUnitNameText: (goods: GoodsRecord) => goods.unitName,

  showPriceUnitText: (goods: GoodsRecord) => goods.priceUnit_txt,

  showCount: (goods: GoodsRecord) =>
    goods.publishUnitType === 'cube' || goods.biddingUnitType === 'cube' ? goods.scrambleCarQty : goods.planQty,

  /** The unit in which goods were published. */
  showFindUnitNameText: (goods: GoodsRecord) =>
    goods.publishUnitType === 'other' ? goods.unitName : goods.publishUnitType_Text,
};
