import { AuthApi } from '@/net/services';

/** The record of a driver's own vehicle for its form. Changes that still wait for their review are already in it. */
export async function recordToEdit(carId: string) {
  const cars = AuthApi.getCarService();
  const change = await cars.getHasChangeData(carId);
  const hasChange = change?.changeAudit === 'daiExamine' && !change.isFugai;
  return hasChange ? cars.getCarChangeDataDetail(carId) : cars.getCarDetail(carId);
}
