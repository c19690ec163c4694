/*
 * Draws a rich text in its cut or its full form and lets the reader go between the two. `clipText`
 * makes the cut, `HtmlView` draws whichever form the state picks, and the switch appears only if
 * the cut differs from the whole.
 */
import { memo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { clipText } from "./clipText";
import { HtmlView, type HtmlViewProps } from "./HtmlView";

/** An `HtmlView` that shows a long text clipped, above a "See More" switch. */
export const ClippedHtmlView = memo(function ClippedHtmlView({ html, style, ...text }: HtmlViewProps) {
  // Belongs to the mounted view, not to the text: a new `html` in the same view stays opened if
  // the old one was.
  const [isClipped, setClipped] = useState(true);
  if (!html) return null;
  const clipped = clipText(html);
  return (
    <View style={style}>
      <HtmlView {...text} html={isClipped ? clipped : html} />
      {clipped !== html && (
        <Touchable hitSlop={8} onPress={() => setClipped(!isClipped)} style={styles.toggle}>
          <AppText font="semiBold" size={13} color={Palette.color.COLOR_WARM_GREY}>
            {isClipped ? "See More" : "See Less"}
          </AppText>
        </Touchable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  toggle: { alignSelf: "flex-start", paddingTop: normalizePixel(4) },
});
