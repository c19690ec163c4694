/*
 * Draws a row of buttons for the kinds of content that the active box can take, and reports the
 * tapped kind through `onPress`. The table below decides both the order of the buttons and the box
 * they belong to; what a tap does is up to the form hook.
 */
import { StyleSheet, View } from "react-native";
import { ImageButton } from "@/components/buttons/ImageButton";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { keepsFocus } from "@/platform/gestures/keepsFocus";
import { viewType } from "@/posts/model/content/PostContentItem";
import type { Area } from "./useActiveArea";
import type { Tool } from "./useCreatePostForm";

/**
 * A tool without `only` is offered in both boxes, because the filter fills the gap with the
 * current area. So "main" gets pictures, video, location and web link, and "additional" gets text,
 * pictures and video.
 */
const TOOLS: { kind: Tool; picture: number; label: string; only?: Area }[] = [
  { kind: viewType.TEXT, picture: AppImages.write_normal.img, label: "Add text", only: "additional" },
  { kind: viewType.IMAGE, picture: AppImages.image_normal.img, label: "Add pictures" },
  { kind: viewType.VIDEO, picture: AppImages.video_normal.img, label: "Add a video link" },
  { kind: viewType.LOCATION, picture: AppImages.location_normal.img, label: "Add a location", only: "main" },
  { kind: viewType.WEB, picture: AppImages.ic_web_url.img, label: "Add a web link", only: "main" },
];

/** It lies over the top of the form, so that nothing moves under the finger when it comes and goes. */
export function AreaToolBar({ area, onPress }: { area: Area; onPress(tool: Tool): void }) {
  // The bar is shown only while an area is active, and the blur of the focused input ends that. A
  // press must therefore leave the focus alone, or the bar could go before `onPress` runs.
  return (
    <View role="toolbar" {...keepsFocus} style={styles.bar}>
      {TOOLS.filter(({ only = area }) => only === area).map(({ kind, picture, label }) => (
        <ImageButton
          key={kind}
          size={30}
          imagePath={picture}
          label={translate(label)}
          onPress={() => onPress(kind)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    top: 0,
    width: "100%",
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-evenly",
    height: normalizePixel(44),
    borderBottomWidth: 1,
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    backgroundColor: Palette.color.COLOR_WHITE_FOUR,
  },
});
