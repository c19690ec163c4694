/*
 * Draws one market item as a bordered card with picture, name, price and description, and opens
 * its details on a tap. All it shows comes from the item; whether the item is the member's own,
 * and the member's email address, are looked up only at the tap.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { priceText } from "@/core/text/currency";
import { getInitials } from "@/core/text/getInitials";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { isOwnItem, type MarketItem } from "@/marketplace/MarketItem";
import { NavigationService } from "@/navigation/NavigationService";

/**
 * The profile's list is drawn again whenever the header's state changes. With memo, a row whose
 * item is still the same object is skipped.
 */
export const ProfileMarketItemRow = memo(function ProfileMarketItemRow({ item }: { item: MarketItem }) {
  // The defaults cover undefined only, so a null would pass through. They give the navigation
  // parameters and the initials a string to work with.
  const { itemId = "", name = "", amount, description, displayImage } = item;
  // Ownership decides whether the details open as editable. Reading it here, and not while
  // drawing, means that the tap uses the user signed in at that moment.
  const open = () =>
    NavigationService.navigate("MarketPlaceItemDetails", {
      itemId,
      isEditable: isOwnItem(item),
      myEmail: getMyEmailAddress(),
    });
  return (
    <Touchable onPress={open} style={styles.row}>
      <AvatarImage
        source={{ uri: getMediaURL(displayImage) }}
        title={getInitials(name)}
        size={normalizePixel(100)}
        borderRadius={normalizePixel(8)}
      />
      <View style={styles.texts}>
        <AppText font="bold" numberOfLines={1}>
          {name}
        </AppText>
        <AppText font="bold" numberOfLines={1}>
          {priceText(amount)}
        </AppText>
        <AppText size={12} numberOfLines={3} color={Palette.color.COLOR_BROWNIES_GREY}>
          {description}
        </AppText>
      </View>
    </Touchable>
  );
});

/**
 * Margins do not collapse in React Native, so the card has only a top margin; with one at the
 * bottom as well, neighbouring cards would stand two gaps apart.
 */
const gap = normalizePixel(10);
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    gap: normalizePixel(14),
    marginTop: gap,
    marginHorizontal: gap,
    padding: gap,
    borderWidth: 1,
    borderRadius: gap,
    borderColor: Palette.color.COLOR_BORDER_GREY,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  texts: { flex: 1, gap: normalizePixel(4) },
});
