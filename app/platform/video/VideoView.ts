import { VideoView as LibraryVideoView, type VideoViewProps } from "expo-video";
import type { ComponentType, Ref, RefObject } from "react";

export interface VideoViewHandle {
  enterFullscreen(): Promise<void>;
  /** The system's view; in a browser, the video element. */
  nativeRef: RefObject<unknown>;
}

/** The library's browser typings ask for a player class that its own hook does not declare. */
export const VideoView = LibraryVideoView as unknown as ComponentType<
  VideoViewProps & { ref?: Ref<VideoViewHandle> }
>;
