/*
 * Draws one category as a tile with its picture and translated name, and opens that category's
 * listing on a press. The whole category object travels as the route parameter, so the listing has
 * it without a lookup. A missing or empty name takes its initials from "ZR".
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import type { CommunityCategory } from "@/community/discovery/api";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { getPostMediaImage } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";

export const DiscoveryCategoryTile = memo(function DiscoveryCategoryTile({
  categoryInfo,
}: {
  categoryInfo: CommunityCategory;
}) {
  return (
    <Touchable
      onPress={() => NavigationService.navigate("DiscoveryCategoryCmntListing", { categoryInfo })}
      style={styles.tile}
    >
      <AvatarImage
        size={normalizePixel(50)}
        borderRadius={normalizePixel(10)}
        imageResizeMode="contain"
        source={{ uri: getPostMediaImage(categoryInfo.image) }}
        title={getInitials(categoryInfo.name || "ZR")}
      />
      <AppText font="bold" color={Palette.color.COLOR_BROWNIES_GREY} style={styles.name}>
        {translate(categoryInfo.name)}
      </AppText>
    </Touchable>
  );
});

/**
 * Before scaling, a tile is 160 wide with a margin of 10 on either side, so it takes 180 of a row;
 * its padding leaves 140 for the content.
 */
const styles = StyleSheet.create({
  tile: {
    width: normalizePixel(160),
    margin: normalizePixel(10),
    padding: normalizePixel(10),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_WHITE_SIX,
  },
  name: { marginVertical: normalizePixel(5) },
});
