import { SerialQueue } from '@/utils/SerialQueue';

/** For the lists and details of waybills and the list of grabs. */
export const RequestQueue = new SerialQueue();
