/*
 * Keeps what the user wants in `phase` and makes the sound follow it. A tap changes only the
 * phase; one effect then sets the source if nothing is loaded, and the other plays or pauses once
 * it is. A missing file, a failed `play`, the time limit and the callback given to `useSound` all
 * lead back to idle.
 */
import { useCallback, useEffect, useState } from "react";
import { inBackground } from "@/core/debugLog";
import { checkIsFilePathExist } from "@/core/files/localFiles";
import { useSound } from "@/platform/audio/useSound";

/** A file that cannot be decoded never reports being loaded. */
const LOAD_LIMIT_MS = 5_000;

/** Plays one voice file, which is loaded at the first tap. Sound follows `isPlaying`, never the reverse. */
export function useVoicePlayback(path: string | undefined) {
  const [phase, setPhase] = useState<"idle" | "playing" | "paused">("idle");
  const [source, setSource] = useState<string | null>(null);
  const reset = useCallback(() => setPhase("idle"), []);
  const { isLoaded, currentTime, duration, play, pause, seekTo } = useSound(source, reset);
  const isPlaying = phase === "playing";
  const isReady = source !== null && isLoaded;

  useEffect(() => {
    if (!isPlaying || isReady) return;
    inBackground("voice file", async () => {
      if (path && (await checkIsFilePathExist(path))) setSource(path);
      else reset();
    });
    const limit = setTimeout(reset, LOAD_LIMIT_MS);
    // Pausing or finishing the load clears the timer, so it cannot reset a playback that has
    // already started.
    return () => clearTimeout(limit);
  }, [isPlaying, isReady, path, reset]);

  useEffect(() => {
    if (!isReady) return;
    if (isPlaying) play().catch(reset);
    else pause();
  }, [isPlaying, isReady, play, pause, reset]);

  return {
    isPlaying,
    position: phase === "idle" ? 0 : currentTime,
    duration,
    // Idle and paused both go to playing.
    toggle: () => setPhase((current) => (current === "playing" ? "paused" : "playing")),
    startSeeking: () => setPhase("paused"),
    seek: (seconds: number) => isReady && inBackground("voice seek", () => seekTo(seconds)),
  };
}
