import { PagedQuery } from 'orvik-app-basic-module/list';
import type { Id, IntegralGoodsItem } from '@/model/api';
import { ShopApi } from '@/net/services';

export interface MallFilter {
  goodsName: string;
  goodsClassifyId: Id;
}

export const goodsOnSale = (onFirstPage?: () => void) =>
  new PagedQuery<IntegralGoodsItem, MallFilter>({
    filter: { goodsName: '', goodsClassifyId: '' },
    request({ filter, skipCount, maxResultCount }) {
      if (skipCount === 0) onFirstPage?.();
      const service = ShopApi.getIntegralMallService();
      return service.integralGoods_List({ ...filter, listingStatus: 'listing', skipCount, maxResultCount });
    },
  });
