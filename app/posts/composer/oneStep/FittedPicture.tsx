import { useState } from "react";
import { Pressable } from "react-native";
import { NetPicture } from "@/components/NetPicture";
import { normalizePixel } from "@/core/look/metrics";

/** As wide as its box, and as high as its own proportions ask once it has loaded. */
export function FittedPicture({ uri, label, onPress }: { uri?: string; label: string; onPress(): void }) {
  const [aspectRatio, setAspectRatio] = useState<number>();
  return (
    <Pressable role="button" aria-label={label} onPress={onPress}>
      <NetPicture
        source={uri}
        contentFit="contain"
        onLoad={({ source }) => source.height > 0 && setAspectRatio(source.width / source.height)}
        style={aspectRatio ? { width: "100%", aspectRatio } : { height: normalizePixel(50) }}
      />
    </Pressable>
  );
}
