import type { Refueling } from '@/shell/base/scenes';
import type { Platform } from '../../server';
import { found } from '../../server/refusal';
import { drivers } from '../client';

export const oilAccountOf = ({ state }: Platform, phone: string = drivers.certified) =>
  found(state.oil.accounts.get(phone));

/** One of the certified driver's two fuel cards. */
export const oilCardOf = (platform: Platform, position = 0) => found(oilAccountOf(platform).cards[position]);

/** The certified driver at the first station of this channel. The station that takes cards charges 97 % of the sum. */
export function refuelingAt(platform: Platform, channel: '0' | '1'): Refueling {
  const station = found(platform.state.oil.stations.find((one) => one.channel === channel));
  return {
    itemData: { ...station, appDistanceStr: '2.4km' },
    selectFuel: found(station.fuels[0]),
    carNumber: '鲁A8K356',
    defaultOilCard: oilCardOf(platform),
  };
}
