import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { formAndSendMessage, type OutgoingMessage } from "@/chat/engine/outbound/formAndSendMessage";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import {
  documentFileName,
  extensionOf,
  joinWithBar,
  videoFileName,
  voiceFileName,
} from "@/chat/protocol/mediaNames";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { putInRoom } from "@/chat/room/media/chatFiles";
import { convertSecondToMinutes } from "@/core/dates/dateFormat";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { logFailure } from "@/core/debugLog";
import type { Recording } from "@/platform/audio/voiceRecorder";
import type { PickedFile } from "@/platform/pickers/types";
import { random } from "@/platform/random";
import { bubbleFlagOf, type Content, ownMessage, storeAsNewest, tellNotSent } from "./ownMessages";

const TEST_OVERLAY = { text: "webtest", frame: { width: 250, height: 250, top: 100, left: 50 } };

const IWORK_TYPES = new Map([
  ["pages", "application/x-iwork-pages-sffpages"],
  ["numbers", "application/x-iwork-numbers-sffnumbers"],
  ["keynote", "application/x-iwork-keynote-sffkey"],
]);

/** A picked file, and whether it was asked for in bubble mode. */
export type Attachment = Pick<PickedFile, "path" | "fileName" | "type"> & { bubbleChat: string };

type Hints = Pick<OutgoingMessage, "fromChip" | "documentMimeType">;

/** Sends the composer's text, or a tapped chip's. Either empties the composer. */
export async function sendTextMessage(room: ChatRoom, chipText?: string): Promise<void> {
  const { draftText, replyTarget } = room.state.get();
  // The second of two taps that a busy phone hands over together.
  if (chipText === undefined && draftText === "") return;
  const message = (chipText ?? draftText).trim();
  const webOverlay = message === TEST_OVERLAY.text;
  room.update({ draftText: "", webOverlay, ...(webOverlay && { overlayViewStyles: TEST_OVERLAY.frame }) });
  if (await send(room, { messagetype: Kind.MESSAGE, message }, { fromChip: chipText !== undefined })) return;
  room.update({ draftText: draftText + room.state.get().draftText, replyTarget });
}

export function prepareImageMessage(room: ChatRoom, { path, bubbleChat }: Attachment) {
  const seqid = random.uuid();
  const fileName = `${seqid}.jpg`;
  return sendFile(room, path, fileName, { seqid, messagetype: Kind.IMAGE, fileName, bubbleChat });
}

export function prepareVideoMessage(room: ChatRoom, { path, bubbleChat }: Attachment) {
  const seqid = random.uuid();
  const fileName = videoFileName(seqid);
  const content = { seqid, messagetype: Kind.VIDEO, fileName, message: fileName, bubbleChat };
  return sendFile(room, path, fileName, content);
}

export function prepareDocumentMessage(room: ChatRoom, { bubbleChat, ...document }: Attachment) {
  const seqid = random.uuid();
  const fileName = documentFileName(seqid, document.fileName);
  const documentMimeType = IWORK_TYPES.get(extensionOf(document.fileName).toLowerCase()) ?? document.type;
  const content = { seqid, messagetype: Kind.DOCUMENT, fileName, message: document.fileName, bubbleChat };
  return sendFile(room, document.path, fileName, content, { documentMimeType });
}

type Voice = Recording & Pick<Attachment, "bubbleChat">;

export function sendVoiceMessage(room: ChatRoom, { path, seconds, bubbleChat }: Voice) {
  const seqid = random.uuid();
  const file = `${seqid}.aac`;
  const fileName = voiceFileName(convertSecondToMinutes(seconds), file);
  return sendFile(room, path, file, { seqid, messagetype: Kind.VOICE, fileName, bubbleChat });
}

/** Pickers and the recorder hand over a copy in the cache, so that is moved. */
async function sendFile(room: ChatRoom, source: string, file: string, content: Content, hints?: Hints) {
  try {
    await putInRoom(room.topicSeqId, file, source, "move");
  } catch (error) {
    logFailure("[CHATROOM] storing an attachment", error);
    return tellNotSent();
  }
  await send(room, content, hints);
}

/** The `rpl` fields are not stored: they let the reply show its preview at once. */
const asReplyTo = (target: IMessageBean) => ({
  parentid: target._id,
  rplSenderId: joinWithBar(target.user._id, target.user.name),
  rplMessageType: target.messageType,
  rplMessage: target.message ?? target.text,
  rplFileName: target.filename,
});

async function send(room: ChatRoom, content: Content, hints?: Hints): Promise<boolean> {
  const { replyTarget } = room.state.get();
  void sendPendingMarketplaceCard(room);
  room.update({ replyTarget: undefined });
  const isSent = await deliver(
    room,
    ownMessage(room, { ...content, ...(replyTarget && asReplyTo(replyTarget)) }),
    hints,
  );
  if (!isSent) tellNotSent();
  return isSent;
}

async function sendPendingMarketplaceCard(room: ChatRoom): Promise<void> {
  const card = room.state.get().pendingMarketplaceCard;
  if (!card) return;
  // Taken before anything is awaited, or a second quick message would send it again.
  room.update({ pendingMarketplaceCard: undefined, marketplaceShortcuts: [] });
  const now = getCurrentUTCDateString();
  const row = { ...card, bubbleChat: bubbleFlagOf(room), createddate: now, senderdate: now };
  if (!(await deliver(room, row))) room.update({ pendingMarketplaceCard: card });
}

const deliver = (room: ChatRoom, row: ChatContentBean, hints?: Hints) =>
  room.inSendingTurn(async () => {
    if (!(await storeAsNewest(row))) return false;
    void room.history.add(row);
    formAndSendMessage({ ...row, ...hints, type: room.roomKind });
    return true;
  });
