import { Image } from "expo-image";
import { useEffect, useState } from "react";
import { type ImageStyle, type StyleProp, StyleSheet } from "react-native";
import { Palette } from "@/core/look/Palette";
import { files } from "@/platform/files";
import { videoStill } from "@/platform/videoStill";

// Rows come and go as the list scrolls, and each still is a new file in the cache.
const stills = new Map<string, Promise<string | undefined>>();

function stillOf(path: string) {
  const still =
    stills.get(path) ??
    videoStill(path).then(
      (image) => files.displayUri(image.path),
      () => void stills.delete(path),
    );
  stills.set(path, still);
  return still;
}

/** The first frame of the video at an app path; a dark tile when it has none. */
export function VideoStill({ path, style }: { path?: string; style: StyleProp<ImageStyle> }) {
  const [uri, setUri] = useState<string>();
  useEffect(() => {
    let isCurrent = true;
    if (path) void stillOf(path).then((still) => isCurrent && setUri(still));
    return () => {
      isCurrent = false;
    };
  }, [path]);
  return <Image alt="" source={uri} contentFit="cover" style={[styles.empty, style]} />;
}

const styles = StyleSheet.create({ empty: { backgroundColor: Palette.color.COLOR_ZARNEL_DARK_GREY } });
