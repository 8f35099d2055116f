/** Camera, album and documents. Each choice gives a file or nothing, and tells the driver itself what went wrong. */
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { OrvikScope } from '@/model/BillEnums';
import type { CameraMantleType } from '@/model/files';
import { type ChosenFile, fileChooser, type PhotoLimits, type PhotoSource } from '@/platform/fileChooser';
import { documentTypes, type UploadFileOptions } from '@/shell/files/ImageFileUtil';
import { openCamera } from './camera/openCamera';

const MAX_DOCUMENT_BYTES = 10 * 1024 * 1024;

export interface PhotoOptions extends PhotoLimits {
  cameraMantleType?: CameraMantleType;
  /** What the driver reads when the camera or the album does not open. */
  failureTipMsg?: string;
}

/** For photos that go with a form. */
export const formPhotoOptions = (): PhotoOptions => ({
  maxSize: 1000,
  quality: 0.5,
  failureTipMsg: t('appDriverHint:toast.openCameraError' /* 相机打开错误！ */),
});

export async function whenAllowed<Result>(source: PhotoSource, next: () => Result) {
  if (await fileChooser.mayUse(source).catch(() => false)) return next();
  Toast.fail(t('appDriverHint:toast.cameraPermissions' /* 请检查相机或相册权限 */));
  return undefined;
}

/** A photo as it lies on the phone, and how small it is to be when it is sent. */
export interface ChosenPhoto extends ChosenFile {
  /** Undefined for a photo that is already small. */
  limits?: PhotoLimits;
}

/** The caller must have asked for the permission before. */
export async function choosePhoto(source: PhotoSource, options: PhotoOptions): Promise<ChosenPhoto | undefined> {
  const choice = source === 'camera' ? openCamera(options.cameraMantleType) : openAlbum();
  const picture = await choice.catch(() => {
    Toast.fail(options.failureTipMsg ?? t('appDriverHint:toast.cameraPermissions' /* 请检查相机或相册权限 */));
    return undefined;
  });
  return picture && { uri: picture.uri, name: `${picture.name.replace(/\.[^.]*$/, '')}.jpg`, limits: options };
}

/** The system's album hides the loading toast until the driver has picked a photo. */
function openAlbum() {
  const choice = fileChooser.choosePicture('album');
  if (!fileChooser.fetchesPhotos) return choice;
  return choice.finally(Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */)).hide);
}

/** A PDF or Word file of at most 10 MB. */
export async function chooseDocument(): Promise<ChosenFile | undefined> {
  const document = await fileChooser
    .chooseDocument()
    .catch(() => Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */)));
  if (!document) return undefined;
  if (!documentTypeOf(document)) Toast.fail(t('appDriverHint:toast.fileTypeError' /* 文件类型错误，请重新选择！ */));
  else if (document.bytes === 0) Toast.fail(t('labels.emptyFile' /* 文件内容为空，请重新选择 */));
  else if (!document.bytes || document.bytes > MAX_DOCUMENT_BYTES)
    Toast.fail(t('appDriverHint:toast.fileLimit10' /* 文件不能超过10M,请重新选择 */));
  else return document;
  return undefined;
}

/** How a chosen photo is sent; the caller adds its scope. */
export const photoUpload = ({ uri, name, limits }: ChosenPhoto) => ({ imagePath: uri, fileName: name, limits });

/** How a chosen document is sent. */
export const documentUpload = (document: ChosenFile): UploadFileOptions => ({
  imagePath: document.uri,
  fileName: document.name,
  type: documentTypeOf(document),
  photoScope: OrvikScope.Enclosure,
});

function documentTypeOf({ name }: ChosenFile) {
  return Object.entries(documentTypes).find(([ending]) => name.toLowerCase().endsWith(`.${ending}`))?.[1];
}
