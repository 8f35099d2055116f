import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { fileChooser, type PhotoLimits, type Square } from '@/platform/fileChooser';
import { SerialQueue } from '@/utils/SerialQueue';
import { withTimeout } from '@/utils/withTimeout';

interface RenderOptions {
  /** The part that is wanted. */
  square?: Square;
  /** Stops it for whoever has deleted the photo. */
  signal?: AbortSignal;
}

/** In ms. A slow phone may need half a minute for a huge photo; one that hangs must not keep those behind it for ever. */
const PATIENCE = 50_000;

/** A cheap phone has not the memory for several originals at once. */
const line = new SerialQueue();

/**
 * Makes a JPEG within the limits of a picture, or of a square of it. Gives nothing once it was stopped, or the driver
 * was told of a failure.
 */
export const renderPhoto = (uri: string, limits: PhotoLimits, { square, signal }: RenderOptions = {}) =>
  line.addRequest(async () => {
    if (signal?.aborted) return undefined;
    const stopped = new Promise<undefined>((end) => signal?.addEventListener('abort', () => end(undefined)));
    try {
      const rendering = withTimeout(
        fileChooser.render(uri, limits, square),
        PATIENCE,
        'The photo does not become small.',
      );
      return await Promise.race([rendering, stopped]);
    } catch (reason) {
      // A browser may not know the kind of picture, such as an iPhone's HEIC: then no other try helps.
      const isUnknown = reason instanceof Error && reason.name === 'EncodingError';
      Toast.fail(
        t(
          isUnknown
            ? 'labels.unknownPicture' /* 图片解析异常，请直接拍照，或换成它的截图 */
            : 'appDriverHint:toast.imageAnalysisError' /* 图片解析异常 */,
        ),
      );
      return undefined;
    }
  });
