import { Image } from "expo-image";
import { useState } from "react";
import { StyleSheet } from "react-native";
import { getPostMediaImage } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";

/** An event's main picture at the card's width: half as high until its own proportions are known. */
export function EventPicture({ imageName }: { imageName: string }) {
  const [aspectRatio, setAspectRatio] = useState(2);
  if (!imageName) return null;
  return (
    <Image
      alt=""
      draggable={false}
      source={getPostMediaImage(imageName)}
      contentFit="contain"
      onLoad={({ source }) =>
        source.width > 0 && source.height > 0 && setAspectRatio(source.width / source.height)
      }
      style={[styles.picture, { aspectRatio }]}
    />
  );
}

const radius = normalizePixel(10);
const styles = StyleSheet.create({
  picture: { width: "100%", borderTopLeftRadius: radius, borderTopRightRadius: radius },
});
