import { AuthApi } from '@/net/services';

/** A driver's own vehicle as its form shows it: a change that awaits its review counts as made. */
export async function recordToEdit(carId: string) {
  const cars = AuthApi.getCarService();
  const change = await cars.getHasChangeData(carId);
  const hasChange = change?.changeAudit === 'daiExamine' && !change.isFugai;
  return hasChange ? cars.getCarChangeDataDetail(carId) : cars.getCarDetail(carId);
}
