import { type AudioPlayer, type AudioStatus, createAudioPlayer } from "expo-audio";
import { useEffect, useMemo, useRef, useState } from "react";
import { files } from "@/platform/files";
import { allowPlaying } from "./audioMode";

const OPTIONS = {
  updateInterval: 100,
  // An iPhone's player would otherwise end the whole app's audio as it stops, and with it a recording.
  keepAudioSessionActive: true,
};

function release(player: AudioPlayer): void {
  // Android's side keeps a list of its own.
  player.remove();
  player.release();
}

function releaseWhenSilent(player: AudioPlayer): void {
  if (!player.playing) {
    release(player);
    return;
  }
  const subscription = player.addListener("playbackStatusUpdate", (status) => {
    if (!status.didJustFinish && (status.playing || status.isBuffering)) return;
    subscription.remove();
    release(player);
  });
}

/**
 * A player for the sound at an app path. A sound outlasts its component, since a list drops the rows that
 * scroll away. Times are in seconds, and `onEnd` must keep its identity.
 */
export function useSound(path: string | null, onEnd: () => void) {
  const player = useRef<AudioPlayer>(undefined);
  const [status, setStatus] = useState<AudioStatus>();
  // Starting takes a moment, and a pause within it has to win.
  const isWanted = useRef(false);

  useEffect(() => {
    if (!path) return;
    const opened = createAudioPlayer(files.displayUri(path), OPTIONS);
    const subscription = opened.addListener("playbackStatusUpdate", (next) => {
      setStatus(next);
      if (!next.didJustFinish) return;
      opened.pause();
      void opened.seekTo(0);
      onEnd();
    });
    player.current = opened;
    setStatus(opened.currentStatus);
    return () => {
      player.current = undefined;
      subscription.remove();
      releaseWhenSilent(opened);
    };
  }, [path, onEnd]);

  const controls = useMemo(
    () => ({
      async play() {
        isWanted.current = true;
        await allowPlaying();
        if (isWanted.current) player.current?.play();
      },
      pause() {
        isWanted.current = false;
        player.current?.pause();
      },
      seekTo: async (seconds: number) => player.current?.seekTo(seconds),
    }),
    [],
  );

  const { isLoaded = false, currentTime = 0, duration = 0 } = status ?? {};
  // A browser's own recording has no length until it has been played through.
  return { isLoaded, currentTime, duration: Number.isFinite(duration) ? duration : 0, ...controls };
}
