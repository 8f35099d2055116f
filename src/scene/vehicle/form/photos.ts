import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { CarAuthRecord } from '@/model/api';
import type { Photo } from '@/stores/certification/photoTable';
import { photoFields, settingIn } from './fields';
import { fleetVehicle, ownTrailer, ownVehicle, type VehicleKind } from './kinds';

interface Vehicle {
  isHead: boolean;
  needsLease: boolean;
  /** A function, because only the form's check calls it: typing the mass must not redraw the photos. */
  isHeavy(): boolean;
  record: CarAuthRecord | undefined;
  fileIdOf(imageKey: string): string | null | undefined;
}

/**
 * The photos of one form. Pages of the transport certificate are always listed, so that a switch between booklet and
 * card can empty them all.
 */
export const photosOf = (kind: VehicleKind, vehicle: Vehicle): Photo[] =>
  Object.entries(photoFields).flatMap(([imageKey, { settings, ocrConfig, ...look }]) => {
    // A fleet's form shows its photo slots before the type is known. So it uses a vehicle's settings, for trailers too.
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

/** Whether the photo is another owner's, and must be hidden. Not an empty slot: the driver must be able to fill it. */
function isOthersPhoto(imageKey: string, { record, fileIdOf }: Vehicle) {
  if (record?.isBelongLogin !== false) return false;
  const stored: Record<string, unknown> = { ...record, ...record.carExtOutput };
  return Boolean(stored[imageKey]) && stored[imageKey] === fileIdOf(imageKey);
}
