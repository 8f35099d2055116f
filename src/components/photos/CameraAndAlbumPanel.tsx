import { Toast, useModal } from 'orvik-app-basic-module';
import { ChoicePanel } from '@/components/ChoicePanel';
import { t } from '@/i18n/I18nManager';
import type { Photo, PhotoSource, Square } from '@/platform/fileChooser';
import { renderPhoto } from '@/shell/files/renderPhoto';
import type { PanelProps } from '@/shell/modals/panels';
import { Cropper } from './Cropper';
import { choosePhoto, whenAllowed } from './chooseFile';

/** Sharp enough for a small part of it to fill the result. */
const UNCUT = { maxSize: 2000, quality: 0.9 };
const CUT = { maxSize: 400, quality: 0.6 };

/** Gives a square picture from the camera or the album, cut through a round frame. */
export default function CameraAndAlbumPanel({ config, modal }: PanelProps<'CameraAndAlbum'>) {
  const cropper = useModal();
  const close = () => modal.close();

  async function cut(photo: Photo, square: Square) {
    const image = await renderPhoto(photo.uri, CUT, { square });
    modal.close(() => image && config.onSubmit?.({ path: image.uri, filename: photo.name }));
  }

  const choose = (source: PhotoSource) =>
    whenAllowed(source, async () => {
      const chosen = await choosePhoto(source, UNCUT);
      if (!chosen) return close();
      const loading = Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */));
      const image = await renderPhoto(chosen.uri, UNCUT).finally(loading.hide);
      if (!image) return close();
      const photo = { ...image, name: chosen.name };
      cropper.show({
        label: t('labels.crop' /* 裁剪照片 */),
        position: 'full',
        content: () => <Cropper photo={photo} onCut={(square) => cut(photo, square)} onCancel={close} />,
        onDismiss: close,
      });
    });

  return (
    <ChoicePanel
      choices={[
        { text: t('components.att_240' /* 从相册选择 */), onPress: () => choose('album') },
        { text: t('components.att_236' /* 拍照上传 */), onPress: () => choose('camera') },
      ]}
      cancel={{ text: t('components.pemo_21' /* 取消 */), onPress: close }}
    />
  );
}
