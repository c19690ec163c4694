/*
 * Shows the creator's picture, name and address above a review form, and opens a private chat with
 * them on request. The data comes straight from the record, and the card keeps no state of its
 * own. `createBy` serves both as the second line of text and as the address for the chat, so
 * without it the chat button is left out.
 */
import { StyleSheet, View } from "react-native";
import { customStartChatting } from "@/chat/engine/privateChat/privateRooms";
import type { CommunityFormRecord } from "@/community/admin/openCommunityForm";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { IconButton } from "@/components/buttons/IconButton";
import { CommonStyles } from "@/components/CommonStyles";
import { textColorOn, useThemeColor } from "@/components/hooks/useThemeColor";
import { inBackground } from "@/core/debugLog";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

/** Who asks for the community, with a way to talk to them before the verdict. */
export function CreatorCard({ record: { createBy, displayName, avatar } }: { record: CommunityFormRecord }) {
  // Fills the round button; the icon's colour is derived from it through `textColorOn`, so the two
  // change together.
  const themeColor = useThemeColor();
  // Takes the address as a parameter because `createBy` may be missing: the button passes it from
  // inside the branch that has checked it. The chat gets `avatar` as the record holds it, whereas
  // the picture below goes through `getMediaURL`.
  const startChat = (userEmailAddress: string) =>
    customStartChatting(
      { userEmailAddress, userAvatar: avatar, userDisplayName: displayName },
      { isFromAddContact: true },
    );

  // A missing or empty name still gives the avatar initials, made from "ZR", while the name line
  // itself stays blank.
  return (
    <View>
      <AppText role="heading" font="bold" size={16}>
        {translate("Creator Information")}
      </AppText>
      <View style={styles.creator}>
        <AvatarImage
          size={normalizePixel(60)}
          source={{ uri: getMediaURL(avatar) }}
          title={getInitials(displayName || "ZR")}
        />
        <View style={CommonStyles.defaultFlex}>
          <AppText font="bold" size={15} numberOfLines={2}>
            {displayName}
          </AppText>
          <AppText size={12} color={Palette.color.COLOR_WARM_GREY} numberOfLines={2}>
            {createBy}
          </AppText>
        </View>
        {createBy ? (
          <IconButton
            icon="chatbubble-ellipses"
            label={translate("Start Chat")}
            size={20}
            color={textColorOn(themeColor)}
            onPress={() => inBackground("start chat", () => startChat(createBy))}
            style={[styles.chat, { backgroundColor: themeColor }]}
          />
        ) : null}
      </View>
      <View style={CommonStyles.lineSeparator} />
    </View>
  );
}

const styles = StyleSheet.create({
  creator: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    paddingVertical: normalizePixel(14),
  },
  chat: { padding: normalizePixel(10), borderRadius: normalizePixel(24) },
});
