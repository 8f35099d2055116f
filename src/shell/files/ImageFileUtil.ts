import { Failure, Toast } from 'orvik-app-basic-module';
import { now } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import type { OrvikScope } from '@/model/BillEnums';
import { ImageFileType } from '@/model/files';
import type { ProgressListener, UploadControl } from '@/net/sendWithProgress';
import type { ImageFile } from '@/net/serviceGroup';
import { AuthApi } from '@/net/services';
import type { PhotoLimits } from '@/platform/fileChooser';
import { explainFailure, tellWithReason } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';
import { getRandom } from '@/utils/values';
import { renderPhoto } from './renderPhoto';

/** Without `onProgress` the loading toast shows the progress. */
export interface UploadFileOptions extends UploadControl {
  /** Where the file lies on the device. */
  imagePath: string;
  /** Makes a photo small before it is sent. */
  limits?: PhotoLimits;
  /** Gets the file's path before it is sent. If it gives false, nothing is sent, and no message is shown. */
  prepare?: (imagePath: string) => Promise<boolean>;
  fileName?: string;
  imageFileType?: ImageFileType;
  /** What the file is for. */
  photoScope: (typeof OrvikScope)[keyof typeof OrvikScope];
  /** No message after a success. */
  isCancelToastTip?: boolean;
  customToastTipMsg?: string;
  /** What the driver reads after a failure, below its reason. */
  failureTipMsg?: string;
  /** The MIME type. */
  type?: string;
}

/** By the endings that a document may have. The server knows a ".docx" only as a stream of bytes. */
export const documentTypes: Readonly<Record<string, string>> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/octet-stream',
};

const files = () => AuthApi.getFileServiceProxyService();

/** Whether it is the type of a document, not of a picture. */
const isNormalFile = (mimeType = ''): mimeType is string => Object.values(documentTypes).includes(mimeType);

/** Whole seconds since the epoch. */
const timeUtc = () => String(Math.floor(now().getTime() / 1000));

function getImageFile(uri: string, { type, fileName = '' }: UploadFileOptions): ImageFile {
  if (!isNormalFile(type)) return { data: { uri, type: type || 'image/png', name: 'image.jpg' }, fileName };
  // The server reads the old escapes ("%u5408"), not those of `encodeURIComponent`.
  const name = escape(fileName);
  return { data: { uri, type, name }, fileName: name };
}

const running = new Set<AbortController>();

session.register({
  reset() {
    for (const upload of running) upload.abort();
  },
});

/** Gives the id of the stored file, or the empty text: then it was stopped, or the driver has been told. Never fails. */
async function uploadFile(options: UploadFileOptions): Promise<string> {
  const upload = new AbortController();
  running.add(upload);
  options.signal?.addEventListener('abort', () => upload.abort());
  const progress = showProgress(options.onProgress);
  try {
    const path = await session.during(pathToSend(options, upload.signal));
    if (!path) return '';
    const file = { ...getImageFile(path, options), onProgress: progress.report, signal: upload.signal };
    const id = await files().uploadFile(file, options.photoScope, '', getRandom(10), timeUtc());
    if (typeof id !== 'string' || !id) throw new Error('An upload was answered without a file id.');
    tellSuccess(options);
    return id;
  } catch (reason) {
    if (!upload.signal.aborted) tellFailure(options, reason);
    return '';
  } finally {
    running.delete(upload);
    progress.end();
  }
}

/** The path of the file to send; nothing when it must not be sent. */
async function pathToSend({ imagePath, limits, prepare }: UploadFileOptions, signal: AbortSignal) {
  const path = limits ? (await renderPhoto(imagePath, limits, { signal }))?.uri : imagePath;
  const isReady = path && !signal.aborted && (!prepare || (await prepare(path)));
  return isReady && !signal.aborted ? path : undefined;
}

function showProgress(onProgress: ProgressListener | undefined) {
  const text = t('appDriverHint:toast.uploading' /* 正在上传... */);
  let loading = Toast.loading(text);
  return {
    report(share: number) {
      if (onProgress) return onProgress(share);
      // The toast went with the page that the driver has left.
      if (!Toast.loadings.includes(loading)) return;
      loading.hide();
      loading = Toast.loading(`${text} ${percentOf(share)}%`);
    },
    end: () => loading.hide(),
  };
}

/** Stops short of 100: a file that has left the device has not arrived yet. */
export const percentOf = (share: number) => Math.min(99, Math.floor(share * 100));

function tellSuccess({ imageFileType, isCancelToastTip, type, customToastTipMsg }: UploadFileOptions) {
  if (isCancelToastTip || imageFileType === ImageFileType.Bank || isNormalFile(type)) return;
  Toast.success(customToastTipMsg || t('appDriverHint:toast.imageUploadSuccess' /* 图片上传成功 */));
}

function tellFailure({ failureTipMsg }: UploadFileOptions, reason: unknown) {
  const failure = Failure.of(reason).tell();
  if (failureTipMsg) Toast.fail(failureTipMsg);
  else explainFailure(failure, 'appDriverHint:toast.imageUploadError' /* 上传失败，请稍后再试 */);
}

/** Gives the ids once their files are gone, and nothing after a failure. Only an empty list is rejected. */
async function deleteDiskImageFile(ids: readonly string[], withToast = false) {
  if (ids.length === 0) throw t('commons.fil_91' /* 传入的图片数组为空！ */);
  const loading = withToast ? Toast.loading(t('appDriverHint:toast.deleteing' /* 正在删除... */)) : undefined;
  try {
    await files().deleteDiskFile(ids);
    return ids;
  } catch (reason) {
    if (withToast) tellWithReason(Failure.of(reason), t('appDriverHint:toast.deleteError' /* 删除失败,请重试 */));
    else Failure.tell(reason);
    return undefined;
  } finally {
    loading?.hide();
  }
}

/** The one way to store a file on the platform, and to delete it there. */
export const ImageFileUtil = { uploadFile, deleteDiskImageFile };
