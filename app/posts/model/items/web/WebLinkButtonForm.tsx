/*
 * Draws a web link as a coloured button, and in the composer also the input in which its caption
 * is written. The state lives in the `useWebLink` result that comes in as `link`: typing goes out
 * through `setCaption`, comes back as `link.caption` and shows on the button at once. The host
 * hears of it through `saveCaption`, called by the Save button or by the callback given to
 * `useUnfinishedField`.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { AppTextInput } from "@/components/form/AppTextInput";
import { textColorOn, useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useUnfinishedField } from "@/posts/model/items/links/unfinishedFields";
import type { useWebLink } from "./useWebLink";

interface WebLinkButtonFormProps {
  /**
   * The caller's own instance; another `useWebLink` call in here would hold a separate form.
   */
  link: ReturnType<typeof useWebLink>;
  editable: boolean;
  linkTypeIcon: ReactNode;
}

/** A web link as a captioned button, with the caption's input in the composer. */
export function WebLinkButtonForm({ link, editable, linkTypeIcon }: WebLinkButtonFormProps) {
  const themeColor = useThemeColor();
  const hint = translate("Write your own caption here");
  // A caption that equals the saved one is skipped, as `saveCaption` turns an empty caption into
  // the default one and closes the input. A link without a caption that was just switched to a
  // button has both empty, so it keeps its address on the button.
  useUnfinishedField(() => {
    if (link.caption !== link.savedCaption) link.saveCaption();
  });

  return (
    <View style={[styles.card, editable && [styles.framed, { borderColor: themeColor }]]}>
      <View style={styles.row}>
        <View style={[styles.row, styles.button, { backgroundColor: themeColor }]}>
          <Icon name="link" size={20} color={textColorOn(themeColor)} />
          <AppText font="bold" color={textColorOn(themeColor)} numberOfLines={1} style={styles.caption}>
            {link.caption || link.url}
          </AppText>
        </View>
        {editable && linkTypeIcon}
      </View>
      {editable && !link.captionInputClosed && (
        <View style={styles.row}>
          <AppTextInput
            autoCorrect={false}
            autoCapitalize="none"
            aria-label={hint}
            placeholder={hint}
            value={link.caption}
            onChangeText={link.setCaption}
            style={styles.input}
          />
          <Touchable hitSlop={10} onPress={link.saveCaption}>
            <AppText font="bold" color={themeColor}>
              {translate("Save")}
            </AppText>
          </Touchable>
        </View>
      )}
    </View>
  );
}

/**
 * One measure serves as the gap, the side padding and the corner radius of the card.
 */
const gap = normalizePixel(10);

const styles = StyleSheet.create({
  card: { gap, paddingHorizontal: gap, borderRadius: gap, backgroundColor: Palette.color.COLOR_WHITE },
  framed: { borderWidth: 1, paddingTop: normalizePixel(23), paddingBottom: normalizePixel(15) },
  row: { flexDirection: "row", alignItems: "center", gap },
  button: {
    flex: 1,
    justifyContent: "center",
    height: normalizePixel(40),
    paddingHorizontal: normalizePixel(16),
    borderRadius: normalizePixel(20),
  },
  caption: { flexShrink: 1 },
  input: {
    flex: 1,
    paddingVertical: normalizePixel(8),
    borderBottomWidth: 1,
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
    fontSize: normalizePixel(13),
  },
});
