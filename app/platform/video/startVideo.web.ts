import type { VideoViewHandle } from "./VideoView";

/** The library's own `play` would leave the browser's refusal unhandled. */
export function startVideo(_player: unknown, view: VideoViewHandle | null): void {
  const element = view?.nativeRef.current as HTMLVideoElement | null | undefined;
  element?.play().catch(() => {});
}
