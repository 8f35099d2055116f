import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { fileChooser, type PhotoLimits, type Square } from '@/platform/fileChooser';
import { inTime } from '@/utils/inTime';

interface RenderOptions {
  /** The part that is wanted. */
  square?: Square;
  /** Whoever has deleted the photo waits for nothing any more, and is told nothing. */
  signal?: AbortSignal;
}

/** In ms. A slow phone needs a few seconds; one that hangs must not keep the photos behind waiting for ever. */
const PATIENCE = 30_000;

/** One after the other: a cheap phone has not the memory for several originals. */
let line: Promise<unknown> = Promise.resolve();

/** Makes a JPEG within the limits of a picture, or of a square of it. Gives nothing once the driver was told of a failure. */
export function renderPhoto(uri: string, limits: PhotoLimits, { square, signal }: RenderOptions = {}) {
  const rendering = line.then(async () => {
    if (signal?.aborted) return undefined;
    try {
      return await inTime(fileChooser.render(uri, limits, square), PATIENCE, 'The photo does not become small.');
    } catch {
      if (!signal?.aborted) Toast.fail(t('appDriverHint:toast.imageAnalysisError' /* 图片解析异常 */));
      return undefined;
    }
  });
  const stopped = new Promise((resolve) => signal?.addEventListener('abort', resolve));
  line = Promise.race([rendering, stopped]);
  return rendering;
}
