/*
 * Shows one picture by its file name and corrects the height once the loaded image reveals its
 * proportions.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { heightPerWidth } from "@/components/heightPerWidth";
import { NetPicture } from "@/components/NetPicture";
import { getPostMediaImage } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";

/** An event's main picture at the card's width: half as high until its own proportions are known. */
export function EventPicture({ imageName }: { imageName: string }) {
  // Height divided by width, the inverse of the style's aspectRatio: 0.5 gives 2, and 0.75 from a
  // 400 by 300 picture gives about 1.33.
  const [shape, setShape] = useState(0.5);
  // Comes after the hook, as React needs the same hooks on every render.
  if (!imageName) return null;
  return (
    <NetPicture
      draggable={false}
      source={getPostMediaImage(imageName)}
      contentFit="contain"
      onLoad={({ source }) => setShape((before) => heightPerWidth(source) ?? before)}
      style={[styles.picture, { aspectRatio: 1 / shape }]}
    />
  );
}

const radius = normalizePixel(10);
const styles = StyleSheet.create({
  picture: { width: "100%", borderTopLeftRadius: radius, borderTopRightRadius: radius },
});
