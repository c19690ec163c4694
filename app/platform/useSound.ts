import { useAudioPlayer, useAudioPlayerStatus } from "expo-audio";
import { useEffect, useMemo, useRef } from "react";
import { files } from "./files";
import { allowRecording } from "./vendors/audioMode";

const PROGRESS_INTERVAL_MS = 100;

/** A player for the sound at an app path, released with its component. Times are in seconds. */
export function useSound(path: string | null, onEnd?: () => void) {
  const player = useAudioPlayer(path && files.displayUri(path), { updateInterval: PROGRESS_INTERVAL_MS });
  const { isLoaded, playing, currentTime, duration, didJustFinish } = useAudioPlayerStatus(player);

  // Starting takes a moment, and a pause or an unmount within it has to win.
  const isWanted = useRef(false);
  useEffect(
    () => () => {
      isWanted.current = false;
    },
    [],
  );

  const controls = useMemo(
    () => ({
      async play() {
        isWanted.current = true;
        await allowRecording(false);
        if (isWanted.current) player.play();
      },
      pause() {
        isWanted.current = false;
        player.pause();
      },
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
    if (!didJustFinish) return;
    void controls.stop();
    onEnd?.();
  }, [didJustFinish, controls, onEnd]);

  // A browser's own recording has no length until it has been played through.
  const knownDuration = Number.isFinite(duration) ? duration : 0;
  return { isLoaded, isPlaying: playing, currentTime, duration: knownDuration, ...controls };
}
