import { buildSwitches } from '@/utils/appProfile';
import { chosenByDeveloper } from './developerChoice';
import type { TaxKit } from './taxKit';

/** A browser has no tax kit. Outside a release a stand-in serves the channel that is stored as `taxChannel`. */
const standIn = process.env.EXPO_PUBLIC_DEV_PAGES === '1' && (() => import('./taxKitStandIn.web'));

export const taxKit: TaxKit = {
  get channel() {
    return chosenByDeveloper('taxChannel') || buildSwitches.tax_channel;
  },
  runsHere: Boolean(standIn),
  async call(name, ...[record]): Promise<never> {
    if (!standIn) throw new Error('A browser has no tax kit.');
    return (await standIn()).answer(name, record) as never;
  },
};
