/*
 * Strips the asides from a post's or comment's HTML, clips the result, and compares the two to
 * decide whether a switch is needed. Both texts are worked out on each render; the state holds
 * just which one is shown.
 */
import { memo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { clipMarkup, withoutAsides } from "@/components/html/editorMarkup";
import { HtmlView } from "@/components/html/HtmlView";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { clipText } from "./clipText";

/** The text of a post or a comment. A long one starts clipped, with a switch that opens it. */
export const ClippedHtml = memo(({ html: written }: { html: string }) => {
  // Outlives a change of the html prop, so an opened text stays open when its content is replaced
  // in place.
  const [clipped, setClipped] = useState(true);
  const html = withoutAsides(written);
  // Clipped from the text without asides, so that removing an aside alone never brings up the
  // switch.
  const shortened = clipMarkup(html, clipText);
  return (
    <View>
      <HtmlView html={clipped ? shortened : html} size={13} />
      {shortened !== html && (
        <Touchable
          hitSlop={8}
          aria-expanded={!clipped}
          onPress={() => setClipped(!clipped)}
          style={styles.switch}
        >
          <AppText font="bold" size={13} color={Palette.color.COLOR_WARM_GREY}>
            {clipped ? "See More" : "See Less"}
          </AppText>
        </Touchable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  switch: { alignSelf: "flex-start", marginTop: normalizePixel(4) },
});
