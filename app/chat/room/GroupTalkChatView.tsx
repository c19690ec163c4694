/*
 * Builds one chat screen around a single room object, which the header, message list, input
 * toolbar and message menu all receive, so that they meet through its state and not through one
 * another. The screen itself follows two fields of that state: the bubble mode for its colours and
 * the message being forwarded for the sheet. Pictures tapped in the list or in the header go to
 * one shared viewer, rendered after the other parts.
 */
import { useCallback, useState } from "react";
import { KeyboardAvoidingView, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { usePictureViewer } from "@/components/pictureViewer/usePictureViewer";
import { Palette } from "@/core/look/Palette";
import type { ScreenProps } from "@/navigation/routeParams";
import { ForwardMessageSheet } from "./forward/ForwardMessageSheet";
import { onTapForward } from "./forward/forwarding";
import { picturesAround, savePicture } from "./media/pictures";
import { MessageMenu } from "./messages/MessageMenu";
import { ZRChatMessageList } from "./messages/ZRChatMessageList";
import { RoomActions, RoomTitle } from "./RoomHeader";
import { screensToLeave } from "./roomLifecycle";
import { ChatInputToolbar } from "./toolbar/ChatInputToolbar";
import { useChatRoom } from "./useChatRoom";
import { useRoomState } from "./useRoomState";

/** A group talk, a private chat or a chatbot. */
export function GroupTalkChatView({ route: { params } }: ScreenProps<"GroupTalkChatView">) {
  const room = useChatRoom(params);
  const insets = useSafeAreaInsets();
  const bubbleMode = useRoomState(room, "bubbleMode");
  // The message doubles as the sheet's open flag: the sheet is visible while one is set, and
  // onClose puts it back to undefined.
  const forwardMessage = useRoomState(room, "forwardMessage");
  const { openViewer, viewer } = usePictureViewer({ onSave: savePicture });
  const { closePast } = useOwnScreen();
  // Being opened once more changes nothing about what lies below.
  const [opening] = useState(params);

  // Keeps its identity while the room and openViewer stay the same, so a re-render for another
  // reason, such as a switch of bubble mode, hands the list no new prop.
  const openPicture = useCallback(
    async (messageId: string) => {
      // The viewer opens after this lookup has answered; if it rejects, nothing opens.
      const { mediaList, index } = await picturesAround(room.topicSeqId, messageId);
      openViewer(mediaList, index);
    },
    [room, openViewer],
  );

  // The negative offset takes the bottom inset off the keyboard's padding: with a keyboard of 300
  // and an inset of 34, the content rises by 266.
  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={-insets.bottom}
      style={CommonStyles.defaultFlex}
    >
      <ScreenContainer
        edgeToEdge
        goBack={() => closePast(screensToLeave(opening))}
        style={bubbleMode && styles.black}
        containerHeaderStyle={bubbleMode && styles.black}
        contentContainerStyle={styles.white}
        centerHeaderView={<RoomTitle room={room} onShowAvatar={(picture) => openViewer([picture])} />}
        rightContent={<RoomActions room={room} />}
      >
        <ZRChatMessageList room={room} onOpenPicture={openPicture} />
        <ChatInputToolbar room={room} />
      </ScreenContainer>
      <MessageMenu room={room} />
      <ForwardMessageSheet
        visible={forwardMessage !== undefined}
        roomSeqId={room.topicSeqId}
        onTapForward={(targets) => onTapForward(room, targets)}
        onClose={() => room.update({ forwardMessage: undefined })}
      />
      {viewer}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  black: { backgroundColor: Palette.color.COLOR_BLACK },
  white: { backgroundColor: Palette.color.COLOR_WHITE },
});
