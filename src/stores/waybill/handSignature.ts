import { BillReview } from '@/net/services';
import { session } from '@/shell/base/session';

/** The signing service needs a moment to tell the platform. */
const SIGNATURE_DELAY = 200;

/** Asked when the signing page has ended. */
export async function askIfSignedByHand(consignmentId: string) {
  await session.wait(SIGNATURE_DELAY);
  return BillReview.getAgreementService().checkTolvaDriverSign(consignmentId);
}
