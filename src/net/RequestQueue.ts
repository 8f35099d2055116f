import { SerialQueue } from '@/utils/SerialQueue';
import { asQuietAsNow } from './quiet';

class Requests extends SerialQueue {
  override addRequest<Result>(executor: () => Promise<Result>) {
    return super.addRequest(asQuietAsNow(executor));
  }
}

/** For the lists and details of waybills and the list of grabs. */
export const RequestQueue = new Requests();
