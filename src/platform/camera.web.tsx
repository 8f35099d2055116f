import { type CSSProperties, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { CameraFailure, CameraViewProps } from './camera';
import { drawJpeg } from './drawJpeg.web';

/** Wishes, not demands. Without them a browser gives 640 by 480, on which no document can be read. */
const BACK_CAMERA = { video: { facingMode: 'environment', width: 1920, height: 1440 } };

const SEARCH_PAUSE = 200;

const failures: Record<string, CameraFailure> = { NotAllowedError: 'refused', NotFoundError: 'missing' };

export function CameraView({ ref, onReady, onFailure, onCode }: CameraViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const fail = useEffectEvent(onFailure);

  useImperativeHandle(ref, () => ({
    async takePicture() {
      if (!video.current) throw new Error('The camera has gone.');
      // The driver sees what he has taken, and a slow phone has its time for the JPEG.
      video.current.pause();
      const part = shownPart(video.current);
      return drawJpeg(video.current, part, part, 0.9);
    },
  }));

  useEffect(() => {
    let isOpen = true;
    const opening = openCamera();
    opening
      .then((stream) => {
        if (!isOpen || !video.current) return;
        // Unplugged, or taken by another app: the last picture would stay as if it were live.
        stream.getVideoTracks()[0]?.addEventListener('ended', () => fail('broken'));
        video.current.srcObject = stream;
      })
      .catch(({ name }: Error) => isOpen && fail(failures[name] ?? 'broken'));
    return () => {
      isOpen = false;
      // Also a camera that starts only after the view has gone.
      opening.then(release, () => {});
    };
  }, []);

  useEffect(() => {
    if (!onCode) return;
    let timer: ReturnType<typeof setTimeout>;
    let isOpen = true;
    // There is a pause after each search, however long that took: a slow phone must still react to a tap.
    async function search() {
      const reader = await import('./codeReader.web').catch(() => undefined);
      if (!isOpen) return;
      const text = video.current && reader?.readFrame(video.current);
      timer = setTimeout(search, SEARCH_PAUSE);
      if (text) onCode?.(text);
    }
    void search();
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, [onCode]);

  return <video ref={video} style={fill} autoPlay muted playsInline onPlaying={onReady} />;
}

/** Fails, too, on a page without https, which has no `mediaDevices`. */
const openCamera = async () => navigator.mediaDevices.getUserMedia(BACK_CAMERA);

function release(stream: MediaStream) {
  for (const track of stream.getTracks()) track.stop();
}

/** In the camera's pixels: what does not fit the view's shape is cut off on both sides. */
function shownPart({ videoWidth, videoHeight, clientWidth, clientHeight }: HTMLVideoElement) {
  const factor = Math.min(videoWidth / clientWidth, videoHeight / clientHeight);
  const width = Math.round(clientWidth * factor);
  const height = Math.round(clientHeight * factor);
  return { x: (videoWidth - width) / 2, y: (videoHeight - height) / 2, width, height };
}

const fill: CSSProperties = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' };
