import { useEventListener } from "expo";
import { useVideoPlayer } from "expo-video";
import { useEffect, useRef } from "react";
import { StyleSheet } from "react-native";
import { files } from "@/platform/files";
import { startVideo } from "./startVideo";
import { VideoView, type VideoViewHandle } from "./VideoView";

interface Props {
  /** An app path or a web address. */
  source: string;
  /** Plays in the system's full-screen player while true. */
  isPresented: boolean;
  /** The member has left that player, or it could not be shown. */
  onDismiss(): void;
  onLoadResult(hasFailed: boolean): void;
}

/** A video's first frame, filling its parent, which hands over to the system's full-screen player. */
export function InlineVideo({ source, isPresented, onDismiss, onLoadResult }: Props) {
  const view = useRef<VideoViewHandle>(null);
  const player = useVideoPlayer(files.displayUri(source));

  useEventListener(player, "statusChange", ({ status }) => {
    if (status === "error" || status === "readyToPlay") onLoadResult(status === "error");
  });

  useEffect(() => {
    if (isPresented) view.current?.enterFullscreen().then(() => startVideo(player, view.current), onDismiss);
  }, [isPresented, player, onDismiss]);

  function rewind() {
    player.pause();
    player.currentTime = 0;
    onDismiss();
  }

  return (
    <VideoView
      ref={view}
      player={player}
      nativeControls={isPresented}
      contentFit={isPresented ? "contain" : "cover"}
      playsInline
      onFullscreenExit={rewind}
      style={styles.video}
    />
  );
}

const styles = StyleSheet.create({ video: { width: "100%", height: "100%" } });
