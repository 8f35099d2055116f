import { lazyView } from '@/shell/base/lazyView';
import { registerPanels } from '@/shell/modals/panels';

registerPanels({
  CameraAndAlbum: lazyView(() => import('@/components/photos/CameraAndAlbumPanel')),
  Attachment: lazyView(() => import('@/components/photos/AttachmentPanel')),
  EnlargeImg: lazyView(() => import('@/components/photos/ImageViewer')),
  Map: lazyView(() => import('@/components/map/MapNavigationPanel')),
});
