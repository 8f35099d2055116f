import { when } from 'mobx';
import { Modals, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { CameraMantleType } from '@/model/files';
import type { CameraFailure } from '@/platform/camera';
import { type ChosenFile, fileChooser } from '@/platform/fileChooser';
import { lazyView } from '@/shell/base/lazyView';
import { watchNavigation } from '@/shell/base/navigation';

const CameraScreen = lazyView(() => import('./CameraScreen'));

type Ending = ChosenFile | CameraFailure | 'fallBack' | undefined;

/** Gives the photo that the driver has taken, or nothing when he leaves or refuses. Fails when no camera opens. */
export async function openCamera(mantle?: CameraMantleType): Promise<ChosenFile | undefined> {
  const ending = await showCamera(mantle);
  if (ending === 'fallBack') return fileChooser.choosePicture('camera');
  if (typeof ending !== 'string') return ending;
  if (ending !== 'refused') throw new Error('The camera does not open.');
  Toast.fail(t('appDriverHint:toast.cameraPermissions' /* 请检查相机或相册权限 */));
  return undefined;
}

const showCamera = (mantle?: CameraMantleType) =>
  new Promise<Ending>((resolve) => {
    const modal = Modals.show({
      label: t('commons.com_84' /* 拍照 */),
      position: 'full',
      onClose: () => {
        stopWatching();
        resolve(undefined);
      },
      content: () => (
        <CameraScreen
          mantle={mantle}
          onPicture={(uri) => end({ uri, name: `IMG_${Date.now()}.jpg` })}
          onCancel={() => end(undefined)}
          onFallBack={() => end('fallBack')}
          onFailure={end}
        />
      ),
    });
    // The camera closes when a link or a push opens a page, which it would cover.
    const stopWatching = when(watchNavigation(), () => end(undefined));
    function end(ending: Ending) {
      resolve(ending);
      modal.close();
    }
  });
