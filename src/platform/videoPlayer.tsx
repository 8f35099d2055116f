import type { ReactNode, Ref } from 'react';

/** Positions and lengths are in seconds. */
export interface VideoPlayerHandle {
  seek(position: number): void;
}

export interface VideoPlayerProps {
  ref?: Ref<VideoPlayerHandle>;
  uri: string;
  paused: boolean;
  onLoad(length: number): void;
  onProgress(position: number): void;
  onEnd(): void;
  onError(): void;
  /** The system has stopped it: the driver turned to another app, or a browser wants a tap before it plays. */
  onInterrupt(): void;
}

/** A video without controls of its own, fitted into its parent. */
export declare function VideoPlayer(props: VideoPlayerProps): ReactNode;
