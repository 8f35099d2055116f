import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { CarAuthRecord } from '@/model/api';
import type { Photo } from '@/stores/certification/photoTable';
import { photoFields, settingIn } from './fields';
import { fleetVehicle, ownTrailer, ownVehicle, type VehicleKind } from './kinds';

interface Vehicle {
  isHead: boolean;
  needsLease: boolean;
  /** Asked only at the check, so that typing the mass draws no photo anew. */
  isHeavy(): boolean;
  record: CarAuthRecord | undefined;
  fileIdOf(imageKey: string): string | null | undefined;
}

/** The photos of one form. Pages of the transport certificate are listed in any case, so that a switch empties all. */
export const photosOf = (kind: VehicleKind, vehicle: Vehicle): Photo[] =>
  Object.entries(photoFields).flatMap(([imageKey, { settings, ocrConfig, ...look }]) => {
    // A fleet's form has its slots before it knows the type, so they are a vehicle's for trailers too.
    const isAskedFor = ownRuleOf(imageKey, vehicle) ?? Boolean(settingIn({ settings }, kind !== ownTrailer).isRequired);
    if (!isAskedFor && !look.pageOf) return [];
    return {
      cameraMantleType: 'general',
      ...look,
      imageKey,
      isAskedFor,
      scope: kind.scope,
      ocrConfig: ocrConfig?.ocrType === 'DrivingLicense' ? { ...ocrConfig, ...kind.licence } : ocrConfig,
      bottomTitle: t(`${kind.texts}.${imageKey}` as TextKey),
      missing: t(`appDriverHint:toast.${imageKey}` as TextKey),
      isOptional: () => imageKey === 'roadTransportCertificateURL' && kind !== fleetVehicle && !vehicle.isHeavy(),
      privateTips:
        kind === ownVehicle && isOthersPhoto(imageKey, vehicle)
          ? t('stores.car_349' /* 非车辆当前归属方，不可查看大图 */)
          : undefined,
    };
  });

/** Whether a photo is asked for, where the vehicle decides that and not a setting. */
function ownRuleOf(imageKey: string, { isHead, needsLease }: Vehicle) {
  if (imageKey === 'leaseAgreementUrl') return needsLease;
  return imageKey === 'carUrl' && !isHead ? false : undefined;
}

/** An empty slot has nothing to hide, and must take the driver's own photo. */
function isOthersPhoto(imageKey: string, { record, fileIdOf }: Vehicle) {
  if (record?.isBelongLogin !== false) return false;
  const stored: Record<string, unknown> = { ...record, ...record.carExtOutput };
  return Boolean(stored[imageKey]) && stored[imageKey] === fileIdOf(imageKey);
}
