import { useModal } from 'orvik-app-basic-module';
import { formPhotoOptions, photoUpload } from '@/components/photos/chooseFile';
import { photoPicker } from '@/components/photos/pickPhoto';
import { useUploads } from '@/components/photos/useUploads';
import { t } from '@/i18n/I18nManager';
import { OrvikScope } from '@/model/BillEnums';
import type { CameraMantleType } from '@/model/files';
import { ImageFileUtil, type UploadFileOptions } from '@/shell/files/ImageFileUtil';
import type { Upload } from '@/shell/files/Uploads';
import { ModalEnum, pemoModal } from '@/shell/modals/PemoModal';

/** What a photo is taken for. */
export interface PhotoPurpose {
  /** The fixed place that it goes to, if any. */
  imageKey?: string;
  cameraMantleType?: CameraMantleType;
  scope?: UploadFileOptions['photoScope'];
}

/** What the tiles of a picker do with their photos. The caller must be an observer, and names the fixed places it shows. */
export function usePhotos(isDeleteImg: boolean | undefined, places?: readonly string[]) {
  const modal = useModal();
  const uploads = useUploads(places);
  const enlarge = (address: string) => modal.show(pemoModal({ type: ModalEnum.EnlargeImg, modalData: address }));
  return {
    /** Those without an id: on their way, or failed and to be sent again. */
    pending: uploads.all,

    readings: uploads.readings,

    beginReading: (fileId: string, isWanted: () => boolean) => uploads.beginReading(fileId, isWanted),

    take({ imageKey, cameraMantleType, scope }: PhotoPurpose, onStored: (fileId: string) => void) {
      const options = {
        photoScope: scope ?? OrvikScope.ShipperRegister,
        failureTipMsg: t('appDriverHint:toast.imageUploadError' /* 上传失败，请稍后再试 */),
      };
      modal.show(
        photoPicker({ ...formPhotoOptions(), cameraMantleType }, (photo) =>
          uploads.start({ ...photoUpload(photo), ...options }, onStored, imageKey),
        ),
      );
    },

    enlarge,

    pressPending: (upload: Upload) => (upload.hasFailed ? upload.retry() : enlarge(upload.options.imagePath)),

    giveUp: (uploadKey: string) => uploads.discard(uploadKey),

    /** The form lets go of the file whatever the server answers. */
    deleteFile(fileId: string) {
      if (isDeleteImg) void ImageFileUtil.deleteDiskImageFile([fileId], true);
    },
  };
}
