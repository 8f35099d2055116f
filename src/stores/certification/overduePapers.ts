import { AuthApi } from '@/net/services';
import { numberIs } from '@/utils/values';

/** Whose papers are asked about: all of a person's, or those of a single vehicle. */
type Holder = { driverId: string | undefined } | { carId: string | undefined };

const types = { person: 1, vehicle: 2 } as const;

/** What the platform says of a person's papers and of his vehicle's. An `error` means that they have expired. */
export async function overduePapers(holder: Holder) {
  const findings = await AuthApi.getDriverServiceProxyService().getImgTops(holder);
  const of = (type: number) => findings?.find((finding) => numberIs(finding.type, type));
  return { person: of(types.person), vehicle: of(types.vehicle) };
}

/** Whether one of these papers has expired, as the platform says. */
export const areOverdue = async (party: keyof typeof types, holder: Holder) =>
  Boolean((await overduePapers(holder))[party]?.error);
