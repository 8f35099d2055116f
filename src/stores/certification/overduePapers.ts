import { AuthApi } from '@/net/services';

const DRIVER = 1;
const VEHICLE = 2;

/** What the platform has found on a driver's papers and a vehicle's; an `error` says that they have run out. Never fails. */
export async function overduePapers(whose: { driverId?: string; carId?: string }) {
  const findings = await AuthApi.getDriverServiceProxyService()
    .getImgTops(whose)
    .catch(() => undefined);
  return {
    driver: findings?.find(({ type }) => type === DRIVER),
    vehicle: findings?.find(({ type }) => type === VEHICLE),
  };
}
