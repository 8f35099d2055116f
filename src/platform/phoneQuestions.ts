import { SerialQueue } from '@/utils/SerialQueue';

/**
 * What an Android phone asks the driver without a press of his. A second question while the first is open would be
 * refused at once, and the first answer would never arrive.
 */
export const phoneQuestions = new SerialQueue();
