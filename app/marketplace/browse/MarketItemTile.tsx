/*
 * Draws one item of the grid as a picture with its price and name beneath, and hands the whole
 * item back when it is tapped.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { priceText } from "@/core/text/currency";
import { getInitials } from "@/core/text/getInitials";
import type { MarketItem } from "@/marketplace/MarketItem";

/**
 * As the handler is given the item, one function can serve all tiles.
 */
interface MarketItemTileProps {
  item: MarketItem;
  onPress(item: MarketItem): void;
}

/**
 * `memo` skips a redraw only while both props are the same references, so a handler made anew at
 * each render would undo it.
 */
export const MarketItemTile = memo(function MarketItemTile({ item, onPress }: MarketItemTileProps) {
  // Without the default, an item that has no name would show "undefined" in its caption.
  const { name = "", amount, displayImage } = item;
  return (
    <Touchable onPress={() => onPress(item)} style={styles.cell}>
      <AvatarImage
        source={{ uri: getMediaURL(displayImage), priority: "high" }}
        title={getInitials(name)}
        size={normalizePixel(150)}
        borderRadius={normalizePixel(10)}
      />
      <AppText font="bold" size={12} centered numberOfLines={3} style={styles.caption}>
        {`${priceText(amount)} • ${name}`}
      </AppText>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  // A fixed half, so that the last tile of an odd number keeps to its column.
  cell: { width: "50%", alignItems: "center", gap: normalizePixel(6), paddingVertical: normalizePixel(10) },
  caption: { width: normalizePixel(160) },
});
