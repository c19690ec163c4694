/*
 * Lets the member pick a photo, video or document and sends it to the room. The sheet leads to one
 * function for each source, and these differ only in the picker and the preparation they give to
 * attach. That function notes the circumstances of the tap, waits for the picker, checks what
 * still holds and then prepares the message.
 */
import { Keyboard } from "react-native";
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { isChatGroupExist } from "@/chat/database/rooms/roomStore";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { currentSignIn } from "@/chat/engine/signIn";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { showActionSheet } from "@/core/actionSheet";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { inputCamera, inputGallery, pickToSend } from "@/core/media/pickMedia";
import type { PickedFile, PickResult } from "@/platform/pickers/types";
import {
  type Attachment,
  prepareDocumentMessage,
  prepareImageMessage,
  prepareVideoMessage,
} from "./composedMessages";
import { bubbleFlagOf, takeReplyTarget, tellNotSent } from "./ownMessages";

/**
 * Sends what the member picks. It can take a minute to get ready, in which they write on, leave the room or sign out.
 * Android's pickers also send the app to the background, and coming back ends bubble mode.
 */
async function attach(
  room: ChatRoom,
  pick: () => Promise<PickResult>,
  prepare: (room: ChatRoom, attachment: Attachment) => Promise<void>,
): Promise<void> {
  // Sign-in, bubble flag and reply target are all taken before the first await, so the file goes
  // out as things stood at the tap.
  const signIn = currentSignIn();
  const bubbleChat = bubbleFlagOf(room);
  const target = takeReplyTarget(room);
  // A counter and not a flag, since picks can overlap: two of them take it through 1, 2, 1 and 0.
  // The state is read afresh for each change.
  const countUnderWay = (change: number) =>
    room.update({ filesUnderWay: room.state.get().filesUnderWay + change });
  countUnderWay(1);
  const result = await pick().finally(() => countUnderWay(-1));
  // If the quoted message was recalled in the meantime, the file still goes out, but without the
  // quote.
  const replyTarget = target && (await isRecalled(target)) ? undefined : target;
  // After a sign-out or the room's deletion this ends silently, before anything is sent or put
  // back.
  if (signIn.ended || (await isDeleted(room))) return;
  if (result.status === "picked") return prepare(room, { ...result.files[0], bubbleChat, replyTarget });
  if (result.status === "failed") tellNotSent();
  // Reached when nothing was picked. The reply target is given back, unless the member has chosen
  // another one meanwhile.
  if (!room.state.get().replyTarget) room.update({ replyTarget });
}

/**
 * Asks the database, because the target in hand dates from before the picker opened.
 */
const isRecalled = async ({ _id }: IMessageBean) =>
  (await getChatContentByMessageId(_id)).messagestatus === ChatMessageStatus.RECALL;

/** A room that is only just being stored is none. If the database can't tell, the sending does, should it fail. */
const isDeleted = async ({ state, topicSeqId }: ChatRoom) =>
  state.get().chatroomInfo !== undefined && !(await isChatGroupExist(topicSeqId).catch(() => true));

/**
 * Camera and gallery give one file or undefined, which is brought into the form that attach
 * expects.
 */
const asResult = (file: PickedFile | undefined): PickResult =>
  file ? { status: "picked", files: [file] } : { status: "cancelled" };

export function sendFromCamera(room: ChatRoom): Promise<void> {
  Keyboard.dismiss();
  return attach(room, async () => asResult(await inputCamera({ edit: true })), prepareImageMessage);
}

const sendPhoto = (room: ChatRoom) =>
  attach(
    room,
    async () => asResult(await inputGallery({ edit: true, mediaType: "photo" })),
    prepareImageMessage,
  );

export const sendVideo = (room: ChatRoom) => attach(room, pickToSend.video, prepareVideoMessage);
export const sendDocument = (room: ChatRoom) => attach(room, pickToSend.document, prepareDocumentMessage);

export function openAttachmentSheet(room: ChatRoom): void {
  // Each key is both the text to translate and the name of the background task. A choice may
  // itself open another sheet, as the library does.
  const offer = (title: string, choices: Record<string, (room: ChatRoom) => unknown>) =>
    showActionSheet({
      title: translate(title),
      options: Object.entries(choices).map(([text, choose]) => ({
        text: translate(text),
        onPress: () => inBackground(text, () => choose(room)),
      })),
    });
  offer("Please select an action", {
    Camera: sendFromCamera,
    "Photo & Video Library": () =>
      offer("Select Photos", {
        "Choose Photo from library...": sendPhoto,
        "Choose Video from library...": sendVideo,
      }),
    Document: sendDocument,
  });
}
