import type { OcrTyle } from '@/model/AppEnums';
import { AuthApi } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import { recognisers } from './recognisers';

type OcrType = keyof typeof OcrTyle;

type ReadableType = keyof typeof recognisers;

/** What is read from a photo once it is uploaded. */
export interface OcrConfig {
  ocrType: OcrType;
  /** Whose licence is expected: 0 a vehicle's, 1 a trailer's, 2 either. */
  ocrParameter?: number;
  /** For a vehicle licence: first look for an audited vehicle with the same plate. */
  isRepeat?: boolean;
}

/** What a photo of this kind gives its form. */
export type OcrFields<Kind extends ReadableType> = NonNullable<Awaited<ReturnType<(typeof recognisers)[Kind]>>>;

/** The kind of a photo, and the fields that were read from it. */
export type OcrRead = { [Kind in ReadableType]: [kind: Kind, fields: OcrFields<Kind>] }[ReadableType];

export type OcrCall = (...read: OcrRead) => void;

/** Only these two values of the vehicle's record are kept: the rest may be another driver's business. */
export interface KnownVehicle {
  id: string;
  plateNumber: string;
}

/** Also gets what was read from the photo: the driver may just be renewing the papers of this very vehicle. */
export type KnownVehicleCall = (vehicle: KnownVehicle, fields: OcrFields<'DrivingLicense'>) => void;

export const OcrManager = {
  /**
   * Has the platform read the photo at an address, and gives the fields to `ocrCall`. If there is an audited vehicle
   * with the plate, `callBack` gets that instead. Before either, or after a failure, `finish` is called once, and told
   * whether nothing was read.
   */
  ocr(
    address: string,
    config: OcrConfig | undefined,
    ocrCall?: OcrCall,
    finish?: (isInVain: boolean) => void,
    callBack?: KnownVehicleCall,
  ) {
    if (!config || !isReadable(config.ocrType)) return finish?.(false);
    const { ocrType, ocrParameter, isRepeat } = config;
    const reading = async () => {
      const fields = await recognisers[ocrType](address, ocrParameter);
      if (!fields) return undefined;
      const read = [ocrType, fields] as OcrRead;
      if (read[0] === 'DrivingLicense' && isRepeat) {
        const vehicle = await auditedVehicleOf(read[1].plateNumber);
        if (vehicle) return () => callBack?.(vehicle, read[1]);
      }
      return () => ocrCall?.(...read);
    };
    let isInVain = true;
    const read = reading()
      .then((handOver) => {
        isInVain = !handOver;
        return handOver;
      })
      .finally(() => finish?.(isInVain));
    inBackground(read, (handOver) => handOver?.());
  },
};

const isReadable = (type: OcrType): type is ReadableType => type in recognisers;

async function auditedVehicleOf(plate: string): Promise<KnownVehicle | undefined> {
  if (!plate || !(await AuthApi.getDriverServiceProxyService().getRepeatedCarConfig())) return undefined;
  const record = await AuthApi.getCarService().getCarDetailByPlatenumber({ platenumber: plate, auditState: 'audited' });
  return record?.id ? { id: record.id, plateNumber: record.plateNumber ?? plate } : undefined;
}
