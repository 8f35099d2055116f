import { when } from 'mobx';
import type { ModalHandle, ModalOptions } from 'orvik-app-basic-module';
import { ChoicePanel } from '@/components/ChoicePanel';
import { t } from '@/i18n/I18nManager';
import { OrvikScope } from '@/model/BillEnums';
import { CameraMantleType } from '@/model/files';
import type { PhotoSource } from '@/platform/fileChooser';
import { Actions } from '@/shell/base/Actions';
import { showHere, watchNavigation } from '@/shell/base/navigation';
import { ImageFileUtil } from '@/shell/files/ImageFileUtil';
import { settings } from '@/shell/settings/settings';
import { type ChosenPhoto, choosePhoto, type PhotoOptions, photoUpload, whenAllowed } from './chooseFile';

export interface CameraOptions extends PhotoOptions {
  /** False: the photo must be taken now. */
  hasAlbum?: boolean;
}

/** The operator says whether such a photo may come from the album. */
export const cameraOptions = (): CameraOptions => ({
  maxSize: 1000,
  quality: 0.8,
  hasAlbum: settings.isOpenGallery,
});

/** The modal that offers camera and album. `onPhoto` is called only with a photo. */
export function photoPicker(options: CameraOptions, onPhoto: (photo: ChosenPhoto) => void): ModalOptions {
  // The panel stays open until the photo has come. If the driver closes it before that, he no longer wants a photo.
  const open = async (source: PhotoSource, panel: ModalHandle) => {
    const photo = await whenAllowed(source, () => choosePhoto(source, options));
    panel.close(() => photo && onPhoto(photo));
  };
  return {
    label: t('components.pemo_23' /* 选择照片 */),
    position: 'bottom',
    content: (modal) => {
      const camera = { text: t('commons.com_84' /* 拍照 */), onPress: () => open('camera', modal) };
      const album = { text: t('commons.com_85' /* 选择照片 */), onPress: () => open('album', modal) };
      const cancel = { text: t('commons.com_83' /* 取消 */), onPress: () => modal.close() };
      return <ChoicePanel isSheet choices={options.hasAlbum === false ? [camera] : [camera, album]} cancel={cancel} />;
    },
  };
}

/** Has a bank card photographed, and opens the scene that reads it. */
export function takePhoto(callBack: (cardNumber: string, bankName: string) => void) {
  const isAway = watchNavigation();
  const recognise = async (photo: ChosenPhoto) => {
    const sending = new AbortController();
    const stopWatching = when(isAway, () => sending.abort());
    const imageId = await ImageFileUtil.uploadFile({
      ...photoUpload(photo),
      photoScope: OrvikScope.DriverRegister,
      isCancelToastTip: true,
      signal: sending.signal,
    });
    stopWatching();
    if (imageId) Actions.push('BankCardOcr', { imageId, callBack });
  };
  showHere(photoPicker({ ...cameraOptions(), cameraMantleType: CameraMantleType.BankCard }, recognise));
}
