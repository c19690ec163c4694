/*
 * Shows one marketplace item: its seller, photos, facts and description, with a button for further
 * actions in the header. useItemDetails loads the item and owns the actions, while the components
 * here only lay out what they are given. RecordGate stands between the two: it gets the load
 * state, a skeleton and the text for an item that is gone, and hands the loaded item to the
 * function that draws the page.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { ImageButton } from "@/components/buttons/ImageButton";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { CommonStyles } from "@/components/CommonStyles";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { HtmlView } from "@/components/html/HtmlView";
import { SkeletonTile } from "@/components/skeleton/SkeletonTile";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { getInitials } from "@/core/text/getInitials";
import { ItemGallery } from "@/marketplace/ItemGallery";
import type { MarketItem } from "@/marketplace/MarketItem";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { dealingLines, summaryLine } from "./itemLines";
import { useItemDetails } from "./useItemDetails";

export function MarketPlaceItemDetails({ route }: ScreenProps<"MarketPlaceItemDetails">) {
  // The item is taken out of the details because the header needs it outside RecordGate, where it
  // may still be undefined. Until it is there, the header has no title and no More button. The
  // owner gets no contactSeller passed on, so the page offers nobody a chat with themselves.
  const { item, ...details } = useItemDetails(route.params);
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={item?.name}
      goBack={NavigationService.goBack}
      containerHeaderStyle={styles.header}
      sideContainer={styles.side}
      rightContent={
        item && (
          <ImageButton
            imagePath={AppImages.icon_header_more_normal.img}
            size={25}
            label={translate("More")}
            onPress={details.showMoreMenu}
            style={styles.more}
          />
        )
      }
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
        <RecordGate
          state={details.state}
          skeleton={<SkeletonTile size={160} />}
          gone={translate("This item is no longer available.")}
        >
          {(loaded) => (
            <>
              <Heading text="Seller Information" />
              <SellerRow item={loaded} onContact={details.isOwner ? undefined : details.contactSeller} />
              <ItemGallery photos={loaded.images ?? []} />
              <ItemFacts item={loaded} />
              <Heading text="Description" />
              <HtmlView html={loaded.description} size={15} />
            </>
          )}
        </RecordGate>
      </ScrollView>
    </ScreenContainer>
  );
}

/**
 * Translates its text itself, so callers pass the English wording as the key and not a translated
 * string.
 */
const Heading = ({ text }: { text: string }) => (
  <AppText role="heading" font="bold" size={20}>
    {translate(text)}
  </AppText>
);

/**
 * The button depends on onContact alone: without a handler there is none, and the row needs no
 * knowledge of ownership. An empty or absent displayName gives an avatar title made from "ZR",
 * while the name beside it stays blank.
 */
function SellerRow({ item, onContact }: { item: MarketItem; onContact?(): void }) {
  return (
    <View style={styles.seller}>
      <AvatarImage
        source={{ uri: getMediaURL(item.avatar), priority: "high" }}
        title={getInitials(item.displayName || "ZR")}
        size={normalizePixel(60)}
      />
      <AppText size={15} numberOfLines={2} style={CommonStyles.defaultFlex}>
        {item.displayName}
      </AppText>
      {onContact && (
        <ThemedButton
          title={translate("Contact Seller")}
          onPress={onContact}
          style={{ viewStyle: styles.contact, textStyle: styles.contactText }}
        />
      )}
    </View>
  );
}

function ItemFacts({ item }: { item: MarketItem }) {
  // Empty for an item without a delivery method, in which case the whole block is left out and its
  // margin with it. Mailing with a charge of 8 gives two lines, the method and "Delivery Fees: RM
  // 8.00". The lines serve as their own keys, which works as long as no two of them read the same.
  const dealing = dealingLines(item);
  return (
    <View style={styles.facts}>
      <AppText font="bold" size={25}>
        {item.name}
      </AppText>
      <AppText font="semiBold" size={15}>
        {summaryLine(item)}
      </AppText>
      {dealing.length > 0 && (
        <View style={[styles.facts, styles.dealing]}>
          {dealing.map((line) => (
            <AppText key={line} size={15}>
              {line}
            </AppText>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * The dealing block takes both facts and dealing, so its top margin of 6 comes on top of the gap
 * of 4 in the block around it, each scaled by normalizePixel.
 */
const styles = StyleSheet.create({
  header: { boxShadow: "none" },
  side: { width: normalizePixel(100) },
  more: { padding: normalizePixel(15) },
  page: { gap: normalizePixel(15), padding: normalizePixel(20) },
  seller: { flexDirection: "row", alignItems: "center", gap: normalizePixel(12) },
  contact: {
    alignSelf: "center",
    minWidth: normalizePixel(130),
    height: normalizePixel(40),
    paddingVertical: 0,
    paddingHorizontal: normalizePixel(16),
  },
  contactText: { fontSize: normalizePixel(14) },
  facts: { gap: normalizePixel(4) },
  dealing: { marginTop: normalizePixel(6) },
});
