import { useVideoPlayer, VideoView } from 'expo-video';
import { useLatest } from 'orvik-app-basic-module';
import { useEffect, useImperativeHandle } from 'react';
import { AppState, StyleSheet } from 'react-native';
import type { VideoPlayerProps } from './videoPlayer';

export function VideoPlayer({ ref, uri, paused, ...props }: VideoPlayerProps) {
  const events = useLatest(props);
  const player = useVideoPlayer(uri, (created) => {
    created.timeUpdateEventInterval = 0.25;
  });
  useImperativeHandle(ref, () => ({
    seek(position) {
      player.currentTime = position;
    },
  }));

  useEffect(() => {
    // The player is ready anew after each wait for more of the file, and may be so before anybody listens.
    let isLoaded = false;
    const follow = ({ status }: { status: string }) => {
      if (status === 'error') events.current.onError();
      if (status !== 'readyToPlay' || isLoaded) return;
      isLoaded = true;
      events.current.onLoad(player.duration);
    };
    const subscriptions = [
      player.addListener('statusChange', follow),
      player.addListener('timeUpdate', ({ currentTime }) => events.current.onProgress(currentTime)),
      player.addListener('playToEnd', () => events.current.onEnd()),
      AppState.addEventListener('change', (state) => state === 'background' && events.current.onInterrupt()),
    ];
    follow(player);
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player, events]);

  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);

  // Android's usual surface does not turn with its parent.
  return <VideoView player={player} nativeControls={false} surfaceType="textureView" style={StyleSheet.absoluteFill} />;
}
