import { isTractorUnit } from '@/model/vehicleWords';
import { getLaterDate } from '@/shell/helpers/recognisedDates';
import type { OcrFields, OcrRead } from '@/stores/certification/OcrManager';
import { sum } from '@/utils/decimal';
import type { VehicleValues } from './fields';

/** What one form has read from the photos of a vehicle's papers, and what that changes in it. */
export class Readings {
  /** The plate on the licence that was read last. */
  plateNumber = '';
  /** The total mass as printed, and as counted for a tractor unit: with what it may pull. */
  masses: { ocrTotalMass: string; ocrCountTotalMass: string } | undefined;

  constructor(private readonly form: { derivesMass: boolean }) {}

  take([page, read]: OcrRead, held: VehicleValues): Partial<VehicleValues> {
    switch (page) {
      case 'DrivingLicense':
        this.plateNumber = read.plateNumber;
        return read;
      case 'DrivingLicenseSecondFront':
        this.masses = massesOf(read);
        return { ...read, ...laterDates(read, held) };
      case 'DrivingLicenseSecondBack':
        return laterDates(read, held);
      case 'RoadTransportCertificate':
        return read;
      default:
        return {};
    }
  }

  forget() {
    this.plateNumber = '';
    this.masses = undefined;
  }

  /** The total mass for a type of vehicle. Where nothing was read, what the driver has entered stays. */
  massOf(carType: string | undefined) {
    if (!this.masses || !this.form.derivesMass) return {};
    const { ocrTotalMass, ocrCountTotalMass } = this.masses;
    const totalMass = (isTractorUnit(carType) && ocrCountTotalMass) || ocrTotalMass;
    return totalMass ? { totalMass } : {};
  }
}

function massesOf({ totalMass, tractionCapacity, curbWeight }: OcrFields<'DrivingLicenseSecondFront'>) {
  const counted = Number(curbWeight) ? sum(tractionCapacity, curbWeight) : totalMass;
  return { ocrTotalMass: totalMass, ocrCountTotalMass: Number(tractionCapacity) ? counted : '' };
}

/** Takes the later dates: a licence is stamped every year, and its older page may be photographed last. */
const laterDates = (read: OcrFields<'DrivingLicenseSecondBack'>, held: VehicleValues) => ({
  drivinglicenseEndTime: getLaterDate(read.drivinglicenseEndTime, held.drivinglicenseEndTime, '行驶证有效期至'),
  annualReviewStrTime: getLaterDate(read.annualReviewStrTime, held.annualReviewStrTime, '行驶证年审期限开始'),
  annualReviewEndTime: getLaterDate(read.annualReviewEndTime, held.annualReviewEndTime, '行驶证年审期限结束'),
});
