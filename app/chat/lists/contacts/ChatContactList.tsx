import { StyleSheet } from "react-native";
import type { FriendRow } from "@/chat/database/contacts/ContactBean";
import { createNewPrivateChatroom } from "@/chat/engine/privateChat/privateRooms";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { share } from "@/platform/share";
import { ZRPrivateChatContactList } from "./ZRPrivateChatContactList";

function invite(): void {
  const message = AppSession.getInstance().userInfo?.inviteFriendContent ?? "";
  inBackground("invitation", () => share.text({ title: translate("zarnel"), message }));
}

/** Opens the room even when it could not be stored: the room tries that again. */
async function startChat(friend: FriendRow): Promise<void> {
  await withLoadingOverlay(() => createNewPrivateChatroom(friend));
  // Pushed: "Back" closes this list along with the room, which must not take the place of one lower down.
  NavigationService.push("GroupTalkChatView", {
    isPrivateChat: true,
    isFromAddContact: true,
    roomSeqId: friend.seqid,
  });
}

/** Picks the friend for a new private chat. */
export function ChatContactList() {
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate("Create New Chat")}
        containerHeaderStyle={styles.flat}
        contentContainerStyle={styles.page}
        goBack={NavigationService.goBack}
        rightContent={<HeaderTextButton title={translate("Invite")} onPress={invite} />}
      >
        <ZRPrivateChatContactList onSelectContact={startChat} />
      </ScreenContainer>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  flat: { boxShadow: "none" },
  page: { backgroundColor: Palette.color.COLOR_WHITE },
});
