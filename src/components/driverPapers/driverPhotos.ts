import { t } from '@/i18n/I18nManager';
import { CameraMantleType } from '@/model/files';
import testIds from '@/model/testIds.json';
import { Images } from '@/shell/base/Images';
import { AuthFieldSettingStore, type FieldSettingName } from '@/stores/certification/AuthFieldSettingStore';
import type { Photo } from '@/stores/certification/photoTable';

interface DriverPhoto extends Omit<Photo, 'isAskedFor' | 'bottomTitle' | 'missing'> {
  /** The operator's setting that asks for this photo. */
  setting?: FieldSettingName;
}

const { newdriver: pictures } = Images;
const { TestDriverAuth: ids } = testIds;
const { General, IDCardFront, IDCardBack, DriverJust, DriverBack } = CameraMantleType;

const booklet = { pageOf: 'booklet', cameraMantleType: General } as const;
const card = { pageOf: 'card', cameraMantleType: General } as const;

const table = [
  {
    imageKey: 'idNoFaceURL',
    setting: 'driverIDCardPhoto',
    ocrConfig: { ocrType: 'IDCardFront' },
    placeHolderImage: pictures.ic_idcard_front,
    cameraMantleType: IDCardFront,
    testID: ids.idCardFrontImage,
  },
  {
    imageKey: 'reverseOfIDCard',
    setting: 'driverIDCardPhotoBack',
    ocrConfig: { ocrType: 'IDCardBack' },
    placeHolderImage: pictures.ic_idcard_back,
    cameraMantleType: IDCardBack,
    testID: ids.idCardBackImage,
  },
  {
    imageKey: 'drivinglicenceURL',
    setting: 'driverDriveLicensePhoto',
    ocrConfig: { ocrType: 'DriverLicense' },
    placeHolderImage: pictures.ic_driver_card,
    cameraMantleType: DriverJust,
    testID: ids.driverLicenseFrontImage,
  },
  {
    imageKey: 'drivingBacklicenceURL',
    setting: 'driverDriveLicensePhotoBack',
    ocrConfig: { ocrType: 'DriverLicenseSecond' },
    placeHolderImage: pictures.ic_driver_second_card,
    cameraMantleType: DriverBack,
    testID: ids.driverLicenseBackImage,
  },
  {
    imageKey: 'workQualificationURL',
    setting: 'driverCertificatePhoto',
    ocrConfig: { ocrType: 'qualification' },
    placeHolderImage: pictures.qualification_image,
    testID: ids.qualificationImage,
  },
  {
    imageKey: 'idNoAndDriverURL',
    setting: 'holdIdCardPhoto',
    placeHolderImage: pictures.qualification_image,
    testID: ids.holdIDCardImage,
  },
  {
    imageKey: 'driverPhotoURL',
    setting: 'driverPhoto',
    placeHolderImage: pictures.qualification_image,
    testID: ids.driverPhotoImage,
  },
  { imageKey: 'bankUrl', setting: 'BankUrl', placeHolderImage: pictures.bank_default },
  { imageKey: 'basicInformationUrl', setting: 'BasicInformationUrl', placeHolderImage: pictures.bzjcxxy, ...booklet },
  { imageKey: 'bzRegistrationUrl', setting: 'BzRegistrationUrl', placeHolderImage: pictures.bzzcdjjly, ...booklet },
  {
    imageKey: 'continuingEducationUrl',
    setting: 'ContinuingEducationUrl',
    placeHolderImage: pictures.bzjxjyjly,
    ...booklet,
  },
  { imageKey: 'sincerityUrl', setting: 'SincerityUrl', placeHolderImage: pictures.bzcxkhjly, ...booklet },
  { imageKey: 'violationUrl', setting: 'ViolationUrl', placeHolderImage: pictures.bzwzjfy, ...booklet },
  { imageKey: 'icQualificationUrl', setting: 'ICQualificationUrl', placeHolderImage: pictures.ic_cyzg_front, ...card },
  {
    imageKey: 'icQualificationBackUrl',
    setting: 'ICQualificationBackUrl',
    placeHolderImage: pictures.ic_cyzg_back,
    ...card,
  },
  {
    imageKey: 'uploadBusinesslicense',
    setting: undefined,
    placeHolderImage: pictures.ic_cyzg_back,
    cameraMantleType: General,
  },
] as const satisfies readonly DriverPhoto[];

/** The operator's settings ask for all of them but the business licence, which goes by the driver's own answer. */
export const driverPhotos = (hasBusiness: boolean): Photo[] =>
  table.map(({ setting, ...photo }) => ({
    ...photo,
    isAskedFor: setting ? Boolean(AuthFieldSettingStore[setting].isRequired) : hasBusiness,
    bottomTitle: t(`driverAuth.${photo.imageKey}BottomTitle`),
    missing: t(`appDriverHint:toast.${photo.imageKey}`),
  }));
