import { useModal } from 'orvik-app-basic-module';
import { useContext } from 'react';
import { formPhotoOptions, photoUpload } from '@/components/photos/chooseFile';
import { photoPicker } from '@/components/photos/pickPhoto';
import { UploadVeil } from '@/components/photos/UploadVeil';
import { useUploads } from '@/components/photos/useUploads';
import { t } from '@/i18n/I18nManager';
import { OrvikScope } from '@/model/BillEnums';
import type { CameraMantleType } from '@/model/files';
import { getNormalImageUrl } from '@/net/fileLinks';
import { PageFilesContext } from '@/shell/base/BasePage';
import { ImageFileUtil, type UploadFileOptions } from '@/shell/files/ImageFileUtil';
import type { Upload, UploadKey } from '@/shell/files/Uploads';
import { ModalEnum, pemoModal } from '@/shell/modals/PemoModal';

/** What a photo is taken for. */
export interface PhotoPurpose {
  /** The fixed place that it goes to, if any. */
  imageKey?: string;
  cameraMantleType?: CameraMantleType;
  scope?: UploadFileOptions['photoScope'];
}

interface PhotosOptions {
  isDeleteImg?: boolean;
  /** The fixed places that are shown. */
  places?: readonly string[];
  /** Gets the place, if the photo has one. */
  onStored: (fileId: string, place: UploadKey | undefined) => void;
}

/** What the tiles of a picker do with their photos. The caller must be an observer. */
export function usePhotos({ isDeleteImg, places, onStored }: PhotosOptions) {
  const modal = useModal();
  const files = useContext(PageFilesContext);
  const send = (options: UploadFileOptions, place?: UploadKey) =>
    uploads.start(options, (fileId) => onStored(fileId, place), place);
  const uploads = useUploads({
    places,
    goOnWith(file) {
      const place = places && file.key;
      if ('options' in file) send(file.options, place);
      else onStored(file.fileId, place);
    },
  });
  const enlarge = (address: string) => modal.show(pemoModal({ type: ModalEnum.EnlargeImg, modalData: address }));
  return {
    /** The photos without an id: on their way, or failed and to be sent again. */
    pending: uploads.all,

    readings: uploads.readings,

    beginReading: (place: string, fileId: string, isWanted: () => boolean) =>
      uploads.beginReading(place, fileId, isWanted),

    take({ imageKey, cameraMantleType, scope }: PhotoPurpose) {
      const options = {
        photoScope: scope ?? OrvikScope.ShipperRegister,
        failureTipMsg: t('appDriverHint:toast.imageUploadError' /* 上传失败，请稍后再试 */),
      };
      modal.show(
        photoPicker({ ...formPhotoOptions(), cameraMantleType }, (photo) =>
          send({ ...photoUpload(photo), ...options }, imageKey),
        ),
      );
    },

    /** What a tile shows and does for a photo that is pending. */
    pendingTile: (upload: Upload) => ({
      picture: { uri: upload.picture },
      veil: <UploadVeil upload={upload} />,
      onPress() {
        if (upload.hasFailed) upload.retry();
        else if (upload.picture) enlarge(upload.picture);
      },
      onDelete: () => uploads.discard(upload.key),
    }),

    /** The same for a photo that the owner already has. */
    storedTile: (fileId: string, letGo: () => void) => ({
      picture: { uri: getNormalImageUrl(fileId) },
      onPress: () => enlarge(getNormalImageUrl(fileId)),
      onDelete() {
        // The form removes the photo even if the server does not delete the file.
        if (isDeleteImg && !files.mayBeRecorded) void ImageFileUtil.deleteDiskImageFile([fileId], true);
        letGo();
      },
    }),
  };
}
