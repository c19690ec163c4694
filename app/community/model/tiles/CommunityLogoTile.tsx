/*
 * Draws a community as a square logo with its title over a dark gradient and small badges in the
 * upper corners. One number, `size`, drives the logo and, through a scale, the title's font, line
 * height and margins. The role badge and the lock cannot appear together, because
 * `isCommunityPrivate` is false for the owner and admins, the only roles that have a badge.
 */
import { LinearGradient } from "expo-linear-gradient";
import { memo } from "react";
import { StyleSheet } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { isCommunityPrivate } from "@/community/model/standing";
import { LockBadge } from "@/community/model/widgets/LockBadge";
import { RoleBadge } from "@/community/model/widgets/RoleBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

interface CommunityLogoTileProps {
  item: CommunityItem;
  /**
   * The tile does not fall back on `item.logo`. Without an address here it shows the title's
   * initials.
   */
  logoURL?: string | null;
  onPress?(community: CommunityItem): void;
  /** In design units. */
  size?: number;
}

/**
 * The size at which the title's measures apply unchanged, as the scale is then 1.
 */
const STANDARD_SIZE = 75;
/**
 * Runs from clear at the top to 70% black at the bottom, so that the white title stays readable on
 * a bright logo.
 */
const shade = ["rgba(0, 0, 0, 0)", "rgba(0, 0, 0, 0.7)"] as const;

export const CommunityLogoTile = memo(function CommunityLogoTile({
  item,
  logoURL,
  onPress,
  size = STANDARD_SIZE,
}: CommunityLogoTileProps) {
  // The title shrinks with the tile, so that it neither breaks its words nor climbs into the logo.
  const scale = size / STANDARD_SIZE;
  // A `size` of 150 gives a scale of 2, thus a line height of 22 and side margins of 12 design
  // units. The font size of 20 is passed unscaled below, since `AppText` applies `normalizePixel`
  // itself.
  const titleBox = { lineHeight: normalizePixel(11 * scale), marginHorizontal: normalizePixel(6 * scale) };
  return (
    <Touchable label={item.cmntTitle} onPress={() => onPress?.(item)} style={styles.tile}>
      <AvatarImage
        size={normalizePixel(size)}
        borderRadius={0}
        source={{ uri: logoURL }}
        title={getInitials(item.cmntTitle)}
      />
      <LinearGradient colors={shade} style={styles.shade}>
        <AppText
          font="bold"
          size={10 * scale}
          numberOfLines={2}
          ellipsizeMode="middle"
          color={Palette.color.COLOR_WHITE}
          style={titleBox}
        >
          {item.cmntTitle}
        </AppText>
      </LinearGradient>
      <RoleBadge role={item.role} style={styles.role} />
      {isCommunityPrivate(item) && <LockBadge style={styles.lock} />}
    </Touchable>
  );
});

/**
 * Shared by both badges, so that they sit equally far from their corners. `LockBadge` sets
 * `bottom: 0` itself, but it also has a fixed height, so the `top` given here wins and moves it to
 * the upper corner.
 */
const inset = normalizePixel(3);
const styles = StyleSheet.create({
  tile: {
    alignSelf: "center",
    overflow: "hidden",
    marginHorizontal: normalizePixel(5),
    marginVertical: normalizePixel(8),
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    borderColor: Palette.color.COLOR_BORDER_GREY,
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
  shade: {
    position: "absolute",
    right: 0,
    bottom: 0,
    left: 0,
    height: "55%",
    justifyContent: "flex-end",
    paddingBottom: normalizePixel(4),
  },
  role: { top: inset, left: inset },
  lock: { top: inset, right: inset },
});
