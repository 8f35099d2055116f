import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';
import type { TaxNodeRecord } from '@/platform/taxKit';
import { session } from '@/shell/base/session';

const keyOf = (billCode: string) => `${billCode}-提货`;

const read = async <Value>(key: string) => (await StorageUtil.getObjectData<Value>(key).catch(() => {})) || undefined;

/** Storage can't list its keys, and a log-out must find them all. */
const billCodes = async () => (await read<string[]>(StorageKeys.REFUSED_PICKUPS)) ?? [];

/** How many drivers have left this phone in this run. */
let departures = 0;

/** Pick-up reports that have failed. They are stored, so that a later run of the client can repeat them, too. */
export const refusedPickups = {
  find: (billCode: string) => read<TaxNodeRecord>(keyOf(billCode)),

  /** Keeps the record of a report that fails, also when its driver's token has run out by then. */
  async keepIfFailed<Answer>(report: Promise<Answer>, billCode: string, record: TaxNodeRecord) {
    const before = departures;
    try {
      return await report;
    } catch (failure) {
      if (before === departures) await keep(billCode, record);
      throw failure;
    }
  },

  remove: (billCode: string) => StorageUtil.clearData(keyOf(billCode)),
};

async function keep(billCode: string, record: TaxNodeRecord) {
  await StorageUtil.saveObjectData(StorageKeys.REFUSED_PICKUPS, [...new Set([...(await billCodes()), billCode])]);
  await StorageUtil.saveObjectData(keyOf(billCode), record);
}

session.register({
  // The reports tell where the driver has been.
  async leave() {
    departures++;
    await Promise.all((await billCodes()).map(refusedPickups.remove));
    await StorageUtil.clearData(StorageKeys.REFUSED_PICKUPS);
  },
});
