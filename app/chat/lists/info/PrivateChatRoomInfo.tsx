/*
 * Shows the contact details of one user, found by the room id in the route, which serves as the
 * user id as well. useContactInfo reads the record, useStoredAvatar turns its picture fields into
 * an address for the portrait, and a tap on the portrait opens the viewer.
 */
import { StyleSheet, View } from "react-native";
import { useStoredAvatar } from "@/chat/engine/useStoredAvatar";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon, type IconName } from "@/components/Icon";
import { usePictureViewer } from "@/components/pictureViewer/usePictureViewer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { portraitStyle } from "./portraitStyle";
import { useContactInfo } from "./useContactInfo";

/** The person at the other end of a private chat. */
export function PrivateChatRoomInfo({ route }: ScreenProps<"PrivateChatRoomInfo">) {
  const { roomSeqId } = route.params;
  // The texts are empty until the record has been read, and avatarPath is undefined until then,
  // which leaves the portrait without a tap action.
  const { name, email, phone, avatarPath, avatarOnServer } = useContactInfo(roomSeqId);
  const uri = useStoredAvatar(avatarPath, roomSeqId, avatarOnServer);
  const { openViewer, viewer } = usePictureViewer();
  // The initials come from the room id and not from the name, so they are there before the contact
  // is read and for a stranger too.
  return (
    <ScreenContainer
      headerTitle={translate("Contact Info")}
      containerHeaderStyle={styles.flat}
      contentContainerStyle={styles.page}
      goBack={NavigationService.goBack}
    >
      <AvatarImage
        size={normalizePixel(80)}
        source={{ uri }}
        title={getInitials(roomSeqId)}
        label={translate("View Profile Picture")}
        onPress={avatarPath ? () => openViewer([avatarPath]) : undefined}
        style={portraitStyle}
      />
      <AppText font="bold" size={16} centered style={styles.name}>
        {name}
      </AppText>
      <Detail icon="mail" value={email} />
      <Detail icon="call" value={phone} />
      {viewer}
    </ScreenContainer>
  );
}

/**
 * Draws its icon even when the value is empty. The hook inside the JSX runs at every render, so
 * the order of hooks stays fixed.
 */
function Detail({ icon, value }: { icon: IconName; value: string }) {
  return (
    <View style={styles.detail}>
      <Icon name={icon} size={25} color={useThemeColor()} />
      <AppText selectable color={Palette.color.COLOR_WARM_GREY} style={styles.value}>
        {value}
      </AppText>
    </View>
  );
}

/**
 * Serves as the space between items, the top padding and the margin under the name. The name is
 * therefore followed by two gaps, its own margin and the page's.
 */
const gap = normalizePixel(10);
const styles = StyleSheet.create({
  flat: { boxShadow: "none" },
  page: { gap, paddingTop: gap, backgroundColor: Palette.color.COLOR_WHITE },
  name: { marginBottom: gap },
  detail: { flexDirection: "row", alignItems: "center", gap: normalizePixel(14) },
  value: { flex: 1 },
});
