/*
 * Draws one community on the pin screen, with a lock if it is private and a pin button at the end.
 * The same row serves both lists: `isPinned` adds the drag handle, fills and tints the pin, and
 * turns the label from "Pin" to "Unpin". The row keeps no state and hands a press to its parent.
 */
import { Image } from "expo-image";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { isCommunityPrivate } from "@/community/model/standing";
import { LockBadge } from "@/community/model/widgets/LockBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { getPostMediaImage } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import type { PinnableCommunity } from "./api";

/**
 * Shared with the drag list, which is told this as its `rowHeight`. The row's style must keep to
 * the same height, or the two would disagree on where a row lies.
 */
export const PIN_ROW_HEIGHT = normalizePixel(68);

interface PinnedCommunityRowProps {
  community: PinnableCommunity;
  /**
   * Left out for a row of the other list, which counts as not pinned.
   */
  isPinned?: boolean;
  /**
   * Gets the very object the row was given. `usePins` looks it up by identity, so a copy of a
   * pinned entry would be pinned a second time.
   */
  onPressPin(community: PinnableCommunity): void;
}

export const PinnedCommunityRow = memo(function PinnedCommunityRow({
  community,
  isPinned,
  onPressPin,
}: PinnedCommunityRowProps) {
  // An empty title is possible, as `fetchPins` turns a missing name into "". That is why the
  // initials fall back with `||` and not `??`.
  const { cmntTitle, logo } = community;
  return (
    <View style={styles.row}>
      <View style={styles.about}>
        {isPinned && (
          <Image alt="" source={AppImages.icon_move.img} contentFit="contain" style={styles.icon} />
        )}
        <AvatarImage
          size={normalizePixel(48)}
          source={{ uri: getPostMediaImage(logo) }}
          title={getInitials(cmntTitle || "ZR")}
        >
          {isCommunityPrivate(community) && <LockBadge size={16} />}
        </AvatarImage>
        <AppText font="bold" numberOfLines={2} style={CommonStyles.defaultFlex}>
          {cmntTitle}
        </AppText>
      </View>
      <Touchable
        label={`${translate(isPinned ? "Unpin" : "Pin")}: ${cmntTitle}`}
        onPress={() => onPressPin(community)}
        style={styles.pin}
      >
        <Image
          alt=""
          source={(isPinned ? AppImages.icon_pin_select : AppImages.icon_pin_unselect).img}
          tintColor={isPinned ? Palette.color.COLOR_MEDIUM_BLUE : undefined}
          contentFit="contain"
          style={styles.icon}
        />
      </Touchable>
    </View>
  );
});

/**
 * The row sets no `alignItems`, so the pin button stretches over the full row height and is easier
 * to hit.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", height: PIN_ROW_HEIGHT, paddingStart: normalizePixel(20) },
  // A mouse would otherwise drag a picture out of the row in place of the row.
  about: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(10),
    pointerEvents: "none",
  },
  icon: { width: normalizePixel(15), height: normalizePixel(15) },
  pin: { justifyContent: "center", paddingHorizontal: normalizePixel(20) },
});
