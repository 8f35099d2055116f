import { nothingIfGone } from '@/net/replies';
import { BillReview } from '@/net/services';

/** Published goods, with the driver's own offer for them; nothing when they have gone. */
export const findGoods = (id: string) => BillReview.getScrambleService().getScrambleDetail(id).catch(nothingIfGone);
