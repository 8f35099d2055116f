import { PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import { withUnit } from '@/components/cards/data/texts';
import { t } from '@/i18n/I18nManager';
import type { OwnOilCardItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { balanceText } from '@/shell/settings/NumberFormat';
import { captioned } from '@/utils/values';

export const getOwnCards = (maxResultCount: number, skipCount = 0) =>
  BillReview.getOilCardService().getOwnOilCardList({ skipCount, maxResultCount });

export const ownCardList = () =>
  new PagedQuery<OwnOilCardItem>({
    pageSize: PageSize.short,
    request: ({ maxResultCount, skipCount }) => getOwnCards(maxResultCount, skipCount),
    keyOf: ({ cardNum }) => cardNum,
  });

export const balanceLine = ({ balance }: OwnOilCardItem) =>
  captioned(t('mine.myo_51' /* 油卡余额： */), withUnit(balanceText(balance), t('mine.cob_129' /* 元 */)));
