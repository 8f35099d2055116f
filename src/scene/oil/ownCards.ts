import { PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import type { OwnOilCardItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { moneyText } from '@/shell/settings/NumberFormat';

export const getOwnCards = (maxResultCount: number, skipCount = 0) =>
  BillReview.getOilCardService().getOwnOilCardList({ skipCount, maxResultCount });

export const ownCardList = () =>
  new PagedQuery<OwnOilCardItem>({
    pageSize: PageSize.short,
    request: ({ maxResultCount, skipCount }) => getOwnCards(maxResultCount, skipCount),
  });

export const balanceLine = ({ balance }: OwnOilCardItem) =>
  t('mine.myo_51' /* 油卡余额： */) + moneyText(balance || 0) + t('mine.cob_129' /* 元 */);
