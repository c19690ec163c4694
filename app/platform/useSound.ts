import { setAudioModeAsync, useAudioPlayer, useAudioPlayerStatus } from "expo-audio";
import { useEffect, useMemo } from "react";
import { files } from "./files";

const PROGRESS_INTERVAL_MS = 100;

/** A player for the sound at an app path, released with its component. Times are in seconds. */
export function useSound(path: string | null) {
  const player = useAudioPlayer(path && files.displayUri(path), { updateInterval: PROGRESS_INTERVAL_MS });
  const { isLoaded, playing, currentTime, duration, didJustFinish } = useAudioPlayerStatus(player);

  const controls = useMemo(
    () => ({
      async play() {
        await setAudioModeAsync({ playsInSilentMode: true });
        player.play();
      },
      pause: () => player.pause(),
      seekTo: (seconds: number) => player.seekTo(seconds),
      /** Pauses and goes back to the start. */
      stop() {
        player.pause();
        return player.seekTo(0);
      },
    }),
    [player],
  );

  useEffect(() => {
    if (didJustFinish) void controls.stop();
  }, [didJustFinish, controls]);

  // A browser's own recording has no length until it has been played through.
  const knownDuration = Number.isFinite(duration) ? duration : 0;
  return { isLoaded, isPlaying: playing, currentTime, duration: knownDuration, ...controls };
}
