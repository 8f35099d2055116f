import { type CSSProperties, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { VideoPlayerProps } from './videoPlayer';

export function VideoPlayer({ ref, uri, paused, ...events }: VideoPlayerProps) {
  const video = useRef<HTMLVideoElement>(null);
  useImperativeHandle(ref, () => ({
    seek(position) {
      if (video.current) video.current.currentTime = position;
    },
  }));

  // Any other failure is an event of the element, or a pause that came first.
  const notPlayed = useEffectEvent(({ name }: Error) => name === 'NotAllowedError' && events.onInterrupt());
  useEffect(() => {
    if (paused) video.current?.pause();
    else video.current?.play().catch((error) => notPlayed(error));
  }, [paused]);

  return (
    // biome-ignore lint/a11y/useMediaCaption: the platform's videos come without captions.
    <video
      ref={video}
      src={uri}
      playsInline
      style={fill}
      onLoadedMetadata={({ currentTarget }) => events.onLoad(currentTarget.duration)}
      onTimeUpdate={({ currentTarget }) => events.onProgress(currentTarget.currentTime)}
      onPause={({ currentTarget }) => currentTarget.paused && events.onInterrupt()}
      onEnded={() => events.onEnd()}
      onError={() => events.onError()}
    />
  );
}

const fill: CSSProperties = { position: 'absolute', width: '100%', height: '100%', objectFit: 'contain' };
