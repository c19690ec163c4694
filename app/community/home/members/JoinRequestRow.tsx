/*
 * Draws one join request as a picture, a name and two stacked buttons, and reports which button
 * was pressed. It sends nothing itself; the caller decides what a verdict means. It is memoized,
 * but a caller that passes a new `onPressButton` on each render has it drawn again each time.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

/**
 * Each word is at once the label, the React key and the value given to `onPressButton`.
 * CommunityJoinRequestList compares it with "Approve", so changing or translating a word here also
 * changes what callers receive.
 */
const VERDICTS = ["Approve", "Reject"] as const;

interface JoinRequestRowProps {
  logoURL?: string | null;
  /**
   * Without one, the picture falls back to the letters "ZR" and the group has no accessible name.
   */
  title?: string;
  /** The line under the name. */
  followerCount?: string | number;
  /**
   * The type is derived from VERDICTS, so a word added there is accepted here without a second
   * edit.
   */
  onPressButton(verdict: (typeof VERDICTS)[number]): void;
}

/** One request to follow a private community. Its buttons read the same in every language. */
export const JoinRequestRow = memo(function JoinRequestRow({
  logoURL,
  title,
  followerCount = 0,
  onPressButton,
}: JoinRequestRowProps) {
  // The group carries the name because the buttons read the same in each row; a screen reader can
  // then tell whose request they answer. The line under the name is left out for "" alone, so a
  // count of 0, also the default, is shown.
  return (
    <View role="group" aria-label={title} style={styles.row}>
      <AvatarImage
        size={normalizePixel(65)}
        source={{ uri: logoURL }}
        title={title ? getInitials(title) : "ZR"}
      />
      <View style={styles.texts}>
        <AppText font="bold" size={16} numberOfLines={3}>
          {title}
        </AppText>
        {followerCount !== "" && (
          <AppText size={10} color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}>
            {followerCount}
          </AppText>
        )}
      </View>
      <View style={styles.buttons}>
        {VERDICTS.map((verdict) => (
          <Touchable
            key={verdict}
            onPress={() => onPressButton(verdict)}
            style={[styles.button, verdict === "Approve" && styles.approve]}
          >
            <AppText
              font="bold"
              size={12}
              numberOfLines={1}
              adjustsFontSizeToFit
              color={verdict === "Approve" ? Palette.color.COLOR_WHITE : undefined}
            >
              {verdict}
            </AppText>
          </Touchable>
        ))}
      </View>
    </View>
  );
});

/**
 * A radius of 17 is half the button's height of 34, which makes its ends round. `approve` stands
 * after `button` in the style array, so its background wins.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(12), height: normalizePixel(130) },
  texts: { flex: 1 },
  buttons: { gap: normalizePixel(10) },
  button: {
    alignItems: "center",
    justifyContent: "center",
    width: normalizePixel(88),
    height: normalizePixel(34),
    borderRadius: normalizePixel(17),
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  approve: { backgroundColor: Palette.color.COLOR_ZARNEL_APRICOT },
});
