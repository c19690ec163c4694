/*
 * Draws a chat's header from the room it is handed: picture and name on one side, buttons on the
 * other. Both parts subscribe to single fields of the room's state, so a new name or a switch of
 * bubble mode shows at once. The kind of room decides what a tap does and which buttons there are.
 * Values needed just for a tap are read from the state at that moment instead of being subscribed
 * to.
 */
import { StyleSheet, View } from "react-native";
import { checkImageIsFromAsset } from "@/chat/engine/roomFiles";
import { useStoredAvatar } from "@/chat/engine/useStoredAvatar";
import { showGroupTalkSheet } from "@/chat/lists/talks/groupTalkSheet";
import { leadsOutsideFolder } from "@/chat/protocol/mediaNames";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { IconButton } from "@/components/buttons/IconButton";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";
import type { ChatRoom } from "./ChatRoom";
import { ChatRoomStyles } from "./ChatRoomStyles";
import { onTapAddContact } from "./roomInfo";
import { clearChatbotRoom } from "./sending/chatbot";
import { useRoomState } from "./useRoomState";

const { color: colors } = Palette;

/** An app path or a web address. */
function pictureOf(avatar: string): string | null {
  // This test comes first, so that a path leading out of its folder reaches neither of the two
  // builders below. The room then counts as one without a picture.
  if (leadsOutsideFolder(avatar)) return null;
  return checkImageIsFromAsset(avatar) ? getAbsoluePathForFilePath(avatar) : getMediaURL(avatar);
}

/** The room's picture and name. A tap opens a talk's info, or shows a peer's picture. */
export function RoomTitle({ room, onShowAvatar }: { room: ChatRoom; onShowAvatar(picture: string): void }) {
  const name = useRoomState(room, "roomName");
  const breadcrumb = useRoomState(room, "roomBreadcrumb");
  const picture = pictureOf(useRoomState(room, "roomAvatar"));
  // The screen paints its header black in bubble mode, and a dark name would be lost on it.
  const color = useRoomState(room, "bubbleMode") ? colors.COLOR_WHITE : colors.COLOR_ZARNEL_DARK_GREY;
  // A breadcrumb wins over the chatbot label. Without one, a room that is no chatbot gets false
  // here, and the line is left out below.
  const origin = breadcrumb ? `${translate("From")} ${breadcrumb}` : room.isChatbot && translate("Chatbot");

  // Just a private chat passes its room id along. The result feeds the small avatar, while a tap
  // hands on the picture itself.
  const uri = useStoredAvatar(picture, room.isPrivateChat ? room.topicSeqId : undefined);

  function onPress() {
    const { community: cmnt, topicId = "" } = room.params;
    // The info is read at the tap and may still be undefined then. A chatbot reaches neither
    // branch, since its title is disabled, and a peer without a picture gets no reaction.
    if (room.isGroupTalk)
      NavigationService.navigate("GroupTalkRoomInfo", {
        cmnt,
        topicId,
        chatroomInfo: room.state.get().chatroomInfo,
      });
    else if (picture) onShowAvatar(picture);
  }

  // The initials fall back to those of "ZR" while the name is empty. A private chat hides the
  // origin line even when it has a breadcrumb.
  return (
    <Touchable
      label={name}
      disabled={room.isChatbot}
      onPress={onPress}
      style={[ChatRoomStyles.row, styles.title]}
    >
      <AvatarImage size={normalizePixel(48)} source={{ uri }} title={getInitials(name || "ZR")} />
      <View style={CommonStyles.defaultFlex}>
        <AppText font="bold" size={16} color={color} numberOfLines={1} adjustsFontSizeToFit>
          {name}
        </AppText>
        {origin && !room.isPrivateChat ? (
          <AppText size={11} color={colors.COLOR_WARM_GREY} numberOfLines={2}>
            {origin}
          </AppText>
        ) : null}
      </View>
    </Touchable>
  );
}

/** What the header offers in each kind of room. */
export function RoomActions({ room }: { room: ChatRoom }) {
  const isRoomActive = useRoomState(room, "isRoomActive");
  const isFriend = useRoomState(room, "isFriend");
  // The menu depends on whether the member is an admin, which is read with the room.
  const isRead = useRoomState(room, "chatroomInfo") !== undefined;
  const bubbleMode = useRoomState(room, "bubbleMode");
  // Hooks must run in the same order on each render, so this return and the next stand below all
  // of them.
  if (!isRoomActive) return null;
  if (room.isChatbot)
    return <HeaderTextButton title={translate("Clear")} onPress={() => clearChatbotRoom(room)} />;

  function showMore() {
    // Taken at the tap, so the sheet gets the name and the admin flag as they are by then.
    const { isAdmin, roomName: name } = room.state.get();
    const { community: cmnt, topicId = "" } = room.params;
    showGroupTalkSheet({
      talk: { communityId: room.communityId, topicId, name },
      isAdmin,
      cmnt,
    });
  }

  // Shared by the icon buttons. They stand side by side, and a hitSlop of 0 keeps their touch
  // areas from reaching beyond their own padding into a neighbour's.
  const look = {
    color: bubbleMode ? colors.COLOR_WHITE : colors.COLOR_BLACK,
    style: styles.action,
    hitSlop: 0,
  };
  // A talk has an empty row until its info is read. A private chat shows two icons while the peer
  // is no friend yet, and the bubble switch alone afterwards.
  return (
    <View style={styles.actions}>
      {room.isGroupTalk && isRead && (
        <IconButton {...look} icon="ellipsis-horizontal" label={translate("More")} onPress={showMore} />
      )}
      {room.isPrivateChat && !isFriend && (
        <IconButton
          {...look}
          icon="person-add-outline"
          label={translate("Add contact")}
          onPress={() => onTapAddContact(room)}
        />
      )}
      {room.isPrivateChat && (
        <IconButton
          {...look}
          role="switch"
          aria-checked={bubbleMode}
          icon={bubbleMode ? "chatbubble-outline" : "chatbubble-ellipses-outline"}
          label={translate("Bubble chat")}
          onPress={() => room.update({ bubbleMode: !bubbleMode })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { alignSelf: "stretch" },
  actions: { flexDirection: "row", paddingRight: normalizePixel(6) },
  action: { padding: normalizePixel(9) },
});
