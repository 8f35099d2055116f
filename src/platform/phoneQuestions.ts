import { SerialQueue } from '@/utils/SerialQueue';
import { withTimeout } from '@/utils/withTimeout';

/** In ms. Android may lose an answer. */
const PATIENCE = 60_000;

class Questions extends SerialQueue {
  override addRequest<Answer>(ask: () => Promise<Answer>) {
    return super.addRequest(() => withTimeout(ask(), PATIENCE, 'The phone has not answered.'));
  }
}

/**
 * What an Android phone asks the driver without a press of his. A second question while the first is open would be
 * refused at once, and the first answer would never arrive.
 */
export const phoneQuestions = new Questions();
