import { asQuietAsNow } from '@/net/quiet';
import { AuthApi } from '@/net/services';

/** A driver's own vehicle as its form shows it: a change that awaits its review counts as made. */
export async function recordToEdit(carId: string) {
  const cars = AuthApi.getCarService();
  const getRecord = asQuietAsNow((hasChange: boolean) =>
    hasChange ? cars.getCarChangeDataDetail(carId) : cars.getCarDetail(carId),
  );
  const change = await cars.getHasChangeData(carId);
  return getRecord(change?.changeAudit === 'daiExamine' && !change.isFugai);
}
