/*
 * Carries out what the member does with a message: answering, copying, forwarding, deleting,
 * jumping to a quoted one or opening a document. A choice from the menu closes that menu through
 * the room's state, and deleting goes on to a second sheet. Replies and forwards are only noted in
 * the room's state here, while removing and jumping are left to the room's history.
 */
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { ChatMessageStatus, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { deleteMessage } from "@/chat/engine/outbound/deletions";
import { recallMessage } from "@/chat/engine/outbound/recallRequests";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { documentNameOf, storableName } from "@/chat/protocol/mediaNames";
import { getGroupTalkIDFromSeqId } from "@/chat/protocol/roomIds";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { getChatFilePath } from "@/chat/room/media/chatFiles";
import { showActionSheet } from "@/core/actionSheet";
import { showAlert } from "@/core/alerts";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { clipboard } from "@/platform/clipboard";
import { files } from "@/platform/files";
import { fileViewer } from "@/platform/fileViewer";

/** Time for the message's menu to go. */
const FOCUS_DELAY_MS = 200;

export type MenuChoice = "Reply" | "Copy" | "Delete" | "Forward";

/**
 * The order of the checks matters: a recalled message in a chatbot's room can be deleted but no
 * longer copied. Outside such rooms, only plain text messages offer Copy.
 */
export function menuChoicesFor(room: ChatRoom, message: IMessageBean): MenuChoice[] {
  if (message.recall) return ["Delete"];
  if (room.isChatbot) return ["Copy"];
  return message.messageType === Kind.MESSAGE
    ? ["Reply", "Copy", "Delete", "Forward"]
    : ["Reply", "Delete", "Forward"];
}

export function onSelectMessageMenu(room: ChatRoom, choice: MenuChoice, message: IMessageBean): void {
  // A message whose file is still missing can't be forwarded. It leaves forwardMessage unset, and
  // the alert below tells the member why.
  const forwards = choice === "Forward" && !message.missing;
  // Both targets are written whatever the choice, so picking Copy also drops a reply that was
  // begun earlier.
  room.update({
    menu: undefined,
    replyTarget: choice === "Reply" ? message : undefined,
    forwardMessage: forwards ? message : undefined,
  });
  // The composer is looked up when the timer fires, and may be gone by then.
  if (choice === "Reply") setTimeout(() => room.composer.current?.focus(), FOCUS_DELAY_MS);
  if (choice === "Forward" && !forwards) showAlert(translate("Download this message before you forward it."));
  if (choice === "Copy") inBackground("copy", () => clipboard.setText(message.text));
  if (choice === "Delete") openDeleteSheet(room, message);
}

function openDeleteSheet(room: ChatRoom, { _id, user }: IMessageBean): void {
  const option = (text: string, onPress: () => void) => ({
    text: translate(text),
    destructive: true,
    onPress,
  });
  // Only the sender of a message is offered its removal for everyone. Removal for oneself is
  // offered to anybody.
  showActionSheet({
    title: translate("Please select an action"),
    options: [
      ...(user._id === room.chatSenderEmail
        ? [option("Delete For Everyone", () => inBackground("recall", () => deleteForEveryone(room, _id)))]
        : []),
      option("Delete For Me", () => void deleteForMe(room, _id)),
    ],
  });
}

/**
 * The history gets both the test that finds the row and the call that deletes the message, so that
 * list and storage are handled in one place.
 */
export const deleteForMe = (room: ChatRoom, messageId: string) =>
  room.history.remove(
    (message) => message._id === messageId,
    () => deleteMessage(messageId),
  );

/**
 * A private chat is addressed by its room id, any other by community and topic. A community id
 * that is absent or not a number becomes 0, since Number() then gives NaN.
 */
export const deleteForEveryone = ({ isPrivateChat, topicSeqId, communityId }: ChatRoom, MessageID: string) =>
  recallMessage(
    isPrivateChat
      ? { MessageID, To: topicSeqId }
      : {
          MessageID,
          CommunityID: Number(communityId) || 0,
          TopicID: getGroupTalkIDFromSeqId(topicSeqId),
        },
  );

export async function onTapReplyPreview(room: ChatRoom, parentId: string): Promise<void> {
  const parent = await getChatContentByMessageId(parentId);
  // A parent that isn't stored is expected as a row without seqid, not as null. A recalled parent
  // still counts as found, as only the deleted status is turned away.
  if (parent.seqid && parent.messagestatus !== ChatMessageStatus.DELETE)
    await room.history.jumpToMessage(parentId);
  else showAlert(translate("Unable to find. Chat has been deleted or removed."));
}

/** Viewers take their title from the file, so they get a copy under the document's own name. */
async function showDocument(roomId: string, fileName: string): Promise<boolean> {
  const path = getChatFilePath(roomId, fileName);
  if (!path) return false;
  const copy = files.temporaryPath(storableName(documentNameOf(fileName)));
  await files.copy(path, copy);
  return fileViewer.open(copy);
}

/** Goes by the stored row: a group talk's document is renamed after its download without an announcement. */
export async function openDocument(room: ChatRoom, messageId: string): Promise<void> {
  const isOpened = await withLoadingOverlay(async () => {
    const { fileName } = await getChatContentByMessageId(messageId);
    // A failed copy or viewer becomes false here, so it ends in the same alert as a file without a
    // path.
    return showDocument(room.topicSeqId, fileName ?? "").catch(() => false);
  });
  if (!isOpened) showAlert(translate("Failed to open the file"));
}
