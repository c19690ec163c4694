/*
 * Lists the link types in a bottom sheet and reports the one that is tapped. The sheet keeps no
 * state of its own: the owner decides through `visible` whether it shows, and must react to
 * `onClose` for it to disappear. A tap on a row reports the choice and then asks to be closed.
 */
import { Image } from "expo-image";
import { ScrollView, StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { translate } from "@/core/i18n/translate";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { MockPostWebUrlSchemes, type PostLinkType } from "@/posts/model/content/linkTypes";
import { linkTypePicture } from "@/posts/model/items/web/LinkTypeIcon";

interface AppBridgeSheetProps {
  /**
   * Owned by the parent; nothing in the sheet changes it.
   */
  visible: boolean;
  /**
   * Receives the whole link type, not just its id.
   */
  onSelectItem(linkType: PostLinkType): void;
  onClose(): void;
}

/** Chooses what a post's web link opens in: the browser or an outside app. */
export function AppBridgeSheet({ visible, onSelectItem, onClose }: AppBridgeSheetProps) {
  return (
    <BottomSheet
      visible={visible}
      title={translate("Launch external apps with App Bridge:")}
      height={ScreenMetrics.screenHeight * 0.65}
      closeOnBackdrop={false}
      onClose={onClose}
    >
      <ScrollView>
        {MockPostWebUrlSchemes.map((linkType) => (
          <Touchable
            key={linkType.id}
            style={styles.row}
            onPress={() => {
              // The choice is reported before the close, so an owner that clears its own state on
              // closing has already received the link type.
              onSelectItem(linkType);
              onClose();
            }}
          >
            <Image alt="" source={linkTypePicture(linkType.id)} contentFit="contain" style={styles.picture} />
            <AppText size={15}>{linkType.name}</AppText>
          </Touchable>
        ))}
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(16),
    paddingHorizontal: normalizePixel(20),
    paddingVertical: normalizePixel(10),
  },
  picture: { width: normalizePixel(30), height: normalizePixel(30) },
});
