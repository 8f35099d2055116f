import type { OcrTyle } from '../../model/AppEnums';
import type { CarAuthRecord } from '../../model/api';
import { AuthApi, BillReview } from '../../net/services';
import { inBackground } from '../../shell/base/background';
import { session } from '../../shell/base/session';

export type OcrType = keyof typeof OcrTyle;

/** What is read from a photo once it is uploaded. */
export interface OcrConfig {
  ocrType: OcrType;
  /** The side of an identity card: 0 its face, 1 its back. */
  ocrParameter?: number;
  /** A vehicle licence: look for an audited vehicle with its plate first. */
  isRepeat?: boolean;
  isGua?: boolean;
  isShipowner?: boolean;
}

/** Hears the kind and the fields that were read; of a reimbursement voucher, the fields alone. */
export type OcrCall = (...read: [kind: OcrType, fields: object] | [fields: object]) => void;

const service = () => BillReview.getOcrService();
const readIdCard = (address: string, { ocrParameter }: OcrConfig) =>
  service().idCardOcrByUrl({ baseImg: address, type: ocrParameter });

const recognisers: Partial<Record<OcrType, (address: string, config: OcrConfig) => Promise<object>>> = {
  IDCardFront: readIdCard,
  IDCardBack: readIdCard,
  DriverLicense: (address) => service().driverOcrByUrl(address),
  DriverLicenseSecond: (address) => service().reverseOfDriverLicenseOcrByUrl(address),
  qualification: (address) => service().qualificationOcrByUrl(address),
  DrivingLicense: (address) => service().drivinglicenseOcrByUrl(address),
  DrivingLicenseSecondFront: (address) => service().reverseOfDrivingLicenseOcrByUrl(address),
  DrivingLicenseSecondBack: (address) => service().drivinglicenseBFuOcr(address),
  RoadTransportCertificate: (address) => service().roadTransportLicenseOcrByUrl(address),
  Bank: (address) => service().bankCardOcrByUrl(address),
  ReimbursementVoucher: (address) => service().vatInvoiceByUrl(address),
};

export const OcrManager = {
  /**
   * Has the platform read the picture at an address. `finish` is called once, however that ends, and before
   * anything is handed over. An audited vehicle with the plate that was read goes to `callBack`, in place of the fields.
   */
  ocr(
    address: string,
    config: OcrConfig | undefined,
    ocrCall?: OcrCall,
    finish?: () => void,
    callBack?: (vehicle: CarAuthRecord) => void,
  ) {
    const recognise = config && recognisers[config.ocrType];
    if (!recognise) return finish?.();
    const reading = async () => {
      const fields = await recognise(address, config).finally(finish);
      return { fields, vehicle: fields && config.isRepeat ? await auditedVehicleOf(fields) : undefined };
    };
    inBackground(session.during(reading()), ({ fields, vehicle }) => {
      if (!fields) return;
      if (vehicle) callBack?.(vehicle);
      else if (config.ocrType === 'ReimbursementVoucher') ocrCall?.(fields);
      else ocrCall?.(config.ocrType, fields);
    });
  },
};

async function auditedVehicleOf({ number }: { number?: string }) {
  if (!number || !(await AuthApi.getDriverServiceProxyService().getRepeatedCarConfig())) return undefined;
  return AuthApi.getCarService().getCarDetailByPlatenumber({ platenumber: number, auditState: 'audited' });
}
