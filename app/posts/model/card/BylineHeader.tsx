/*
 * Lays out one row: avatar, then name over date, then an optional pin and an optional menu button.
 * It holds no state; the parent passes ready-made texts and handlers, and the optional props
 * decide which parts appear. The middle column takes the width that is left, so the pin and the
 * button sit at the far end.
 */
import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { ImageButton } from "@/components/buttons/ImageButton";
import { Touchable } from "@/components/buttons/Touchable";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

interface BylineHeaderProps {
  name?: string;
  picture?: string | null;
  /** The line under the name. */
  date: string;
  pinned?: boolean;
  /**
   * Without it the name is plain text that takes no taps.
   */
  onPressName?(): void;
  /** Without it there is no menu button. */
  onPressMore?(): void;
}

/** The head of a post or a comment: who, when, and the menu button. */
export function BylineHeader({ name, picture, date, pinned, onPressName, onPressMore }: BylineHeaderProps) {
  // Built once because it is shown in either of two places, bare or wrapped in a touchable. A long
  // name first shrinks to as little as 80 percent of its size and is then cut to one line.
  const nameText = (
    <AppText font="bold" numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.8}>
      {name}
    </AppText>
  );
  return (
    <View style={styles.header}>
      <AvatarImage size={normalizePixel(36)} title={getInitials(name) || "ZR"} source={{ uri: picture }} />
      <View style={styles.texts}>
        {onPressName ? (
          <Touchable onPress={onPressName} hitSlop={6} style={styles.name}>
            {nameText}
          </Touchable>
        ) : (
          nameText
        )}
        <AppText size={11} color={Palette.color.COLOR_WARM_GREY} numberOfLines={2}>
          {date}
        </AppText>
      </View>
      {pinned && (
        <Image
          accessibilityLabel={translate("Pinned post")}
          source={AppImages.icon_pin_select.img}
          contentFit="contain"
          style={styles.pin}
        />
      )}
      {onPressMore && (
        <ImageButton
          label={translate("More options")}
          imagePath={AppImages.icon_header_more_normal.img}
          size={20}
          onPress={onPressMore}
          style={styles.more}
        />
      )}
    </View>
  );
}

/**
 * The name's touchable hugs its text through `alignSelf`, so a tap on the empty space beside a
 * short name does nothing, while `maxWidth` keeps a long name inside the column.
 */
const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
  texts: { flex: 1, gap: normalizePixel(1) },
  name: { alignSelf: "flex-start", maxWidth: "100%" },
  pin: { width: normalizePixel(18), height: normalizePixel(18) },
  more: { width: normalizePixel(28), height: normalizePixel(36) },
});
