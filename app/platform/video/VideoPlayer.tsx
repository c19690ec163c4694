/*
 * Shows a video in a labelled box, with the system's controls unless they are turned off. Effects
 * carry the props over to the player, and the player's events come back through `onEnd` and
 * `onError`.
 */
import { useEventListener } from "expo";
import { useVideoPlayer } from "expo-video";
import { useEffect, useRef } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { files } from "@/platform/files";
import { startVideo } from "./startVideo";
import { VideoView, type VideoViewHandle } from "./VideoView";

interface Props {
  /** An app path or a web address. */
  source: string;
  accessibilityLabel: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Starts the video when it turns true. Turning it off again does not pause.
   */
  autoPlay?: boolean;
  /** The system's own controls, with their full-screen button. On by default. */
  controls?: boolean;
  loop?: boolean;
  muted?: boolean;
  onEnd?(): void;
  onError?(): void;
}

export function VideoPlayer(props: Props) {
  const { source, accessibilityLabel, style, autoPlay, controls = true, loop = false, muted = false } = props;
  const view = useRef<VideoViewHandle>(null);
  const player = useVideoPlayer(files.displayUri(source));

  // Set on the player that exists, so a change takes effect without loading the video anew.
  useEffect(() => {
    player.loop = loop;
    player.muted = muted;
  }, [player, loop, muted]);

  // As an effect it runs once the view is mounted, which the browser's `startVideo` needs to find
  // its element. It stands after the effect above so that `muted` is set before playing starts:
  // browsers often refuse to start a video with sound by itself.
  useEffect(() => {
    if (autoPlay) startVideo(player, view.current);
  }, [player, autoPlay]);

  useEventListener(player, "playToEnd", () => props.onEnd?.());
  useEventListener(player, "statusChange", ({ status }) => status === "error" && props.onError?.());

  return (
    <View style={style} accessibilityLabel={accessibilityLabel}>
      <VideoView
        ref={view}
        player={player}
        nativeControls={controls}
        contentFit="contain"
        playsInline
        style={styles.video}
      />
    </View>
  );
}

const styles = StyleSheet.create({ video: { width: "100%", height: "100%" } });
