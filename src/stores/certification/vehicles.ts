import { computed } from 'mobx';
import type { CarAuthRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { CertificationSummary } from './CertificationSummary';
import { getCarInfo } from './certificateExpiry';

/** All of a driver's vehicles, or all of his trailers. */
class CarCertification extends CertificationSummary<CarAuthRecord[]> {
  constructor({ isHead }: { isHead: boolean }) {
    super(() => AuthApi.getCarService().getCurrentCar(isHead));
  }

  /** Without those that are disabled, as after a sale. */
  @computed get enabled() {
    return this.record?.filter(({ isStart }) => isStart !== false) ?? [];
  }

  @computed get auditState() {
    return getCarInfo(this.record).auditState;
  }

  @computed get overdueTips() {
    return getCarInfo(this.record).overdueTips;
  }
}

export const CarAuthStore = new CarCertification({ isHead: true });
export const HandCarAuthStore = new CarCertification({ isHead: false });
