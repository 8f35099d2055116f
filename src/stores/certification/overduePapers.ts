import { AuthApi } from '@/net/services';
import { numberIs } from '@/utils/values';

/** Papers are asked about by the id of the person whose they are, or by that of a single vehicle. */
type Holder = { driverId: string | undefined } | { carId: string | undefined };

const types = { person: 1, vehicle: 2 } as const;

/** What the platform has found on a person's papers and on those of what he drives; an `error` says that they have run out. */
export async function overduePapers(holder: Holder) {
  const findings = await AuthApi.getDriverServiceProxyService().getImgTops(holder);
  const of = (type: number) => findings?.find((finding) => numberIs(finding.type, type));
  return { person: of(types.person), vehicle: of(types.vehicle) };
}

/** Whether the platform holds one of these papers to have run out. */
export const areOverdue = async (party: keyof typeof types, holder: Holder) =>
  Boolean((await overduePapers(holder))[party]?.error);
