import type { GoodsRecord, Num } from '@/model/api';

/** Goods with the quantity, the unit and the price that count where they are shown. */
export interface ShownGoods extends Omit<GoodsRecord, 'price'> {
  unit?: string;
  price?: Num;
  autoEndTime?: string;
}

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

/** What a vehicle carries: one count and one unit on every page. */
export const quantityOf = (goods: GoodsRecord) => ({
  planQty: GoodsTextUtils.showCount(goods),
  unit: GoodsTextUtils.showUnitNameText(goods),
});
