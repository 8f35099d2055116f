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
 * The questions that an Android phone asks without a press of the driver, one at a time: a second one would be refused
 * at once while the first is open, and the first answer would never arrive.
 */
export const phoneQuestions = new Questions();
