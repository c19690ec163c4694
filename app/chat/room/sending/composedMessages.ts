/*
 * Turns what the member has composed, be it text, a chip or a file, into a row of the chat and
 * hands it to the engine. A file is first moved into the room's folder; from there it takes the
 * same path as text: the row is built, stored, shown and then sent. The storing happens inside the
 * room's sending turn. A marketplace card that still waits in the room's state goes ahead of the
 * message. If the row cannot be stored the member is told, and a text returns to the composer.
 */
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
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { putInRoom } from "@/chat/room/media/chatFiles";
import { convertSecondToMinutes } from "@/core/dates/dateFormat";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { logFailure } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import type { Recording } from "@/platform/audio/voiceRecorder";
import type { PickedFile } from "@/platform/pickers/types";
import { random } from "@/platform/random";
import {
  bubbleFlagOf,
  type Content,
  ownMessage,
  storeAsNewest,
  takeReplyTarget,
  tellNotSent,
} from "./ownMessages";

const TEST_OVERLAY = { text: "webtest", frame: { width: 250, height: 250, top: 100, left: 50 } };

const IWORK_TYPES = new Map([
  ["pages", "application/x-iwork-pages-sffpages"],
  ["numbers", "application/x-iwork-numbers-sffnumbers"],
  ["keynote", "application/x-iwork-keynote-sffkey"],
]);

/** What a message takes over from the room as it was when the member began it. */
interface Beginning {
  /**
   * Wins over the flag that ownMessage reads from the room, so a mode that changes during a long
   * pick does not alter the message.
   */
  bubbleChat: string;
  replyTarget?: IMessageBean;
}

export type Attachment = Pick<PickedFile, "path" | "fileName" | "type"> & Beginning;

type Hints = Pick<OutgoingMessage, "fromChip" | "documentMimeType">;

/** Sends the composer's text, or a tapped chip's. Either empties the composer. */
export async function sendTextMessage(room: ChatRoom, chipText?: string): Promise<void> {
  // Kept until the end, because the composer is emptied before the outcome is known.
  const { draftText } = room.state.get();
  // The second of two taps that a busy phone hands over together.
  if (chipText === undefined && draftText === "") return;
  const replyTarget = takeReplyTarget(room);
  const message = (chipText ?? draftText).trim();
  // The trimmed text must equal the whole word: " webtest " matches, "webtest 2" does not. Any
  // other message turns the overlay off and leaves its frame as it was. The text is sent in either
  // case.
  const webOverlay = message === TEST_OVERLAY.text;
  room.update({ draftText: "", webOverlay, ...(webOverlay && { overlayViewStyles: TEST_OVERLAY.frame }) });
  const content = { messagetype: Kind.MESSAGE, message, ...asReplyTo(replyTarget) };
  if (await send(room, content, { fromChip: chipText !== undefined })) return;
  // Text typed during the storing goes behind the text that returns: "Hel" not stored and "lo"
  // typed since give "Hello". After a failed chip it is the earlier draft that comes back, not the
  // chip's text.
  room.update({ draftText: draftText + room.state.get().draftText, replyTarget });
}

export function prepareImageMessage(room: ChatRoom, picture: Attachment) {
  // One id names both the row and its file. It has to be drawn here, since the file is moved
  // before ownMessage builds the row, and it replaces the id drawn there.
  const seqid = random.uuid();
  const fileName = `${seqid}.jpg`;
  return sendFile(room, picture, fileName, { seqid, messagetype: Kind.IMAGE, fileName });
}

export function prepareVideoMessage(room: ChatRoom, video: Attachment) {
  const seqid = random.uuid();
  const fileName = videoFileName(seqid);
  return sendFile(room, video, fileName, { seqid, messagetype: Kind.VIDEO, fileName, message: fileName });
}

export function prepareDocumentMessage(room: ChatRoom, document: Attachment) {
  const seqid = random.uuid();
  const fileName = documentFileName(seqid, document.fileName);
  // Looked up by lower-case extension, so that "PAGES" finds the entry for "pages". Other
  // documents keep the type that came with the pick.
  const documentMimeType = IWORK_TYPES.get(extensionOf(document.fileName).toLowerCase()) ?? document.type;
  // The row's file name is the one in the room's folder, while the message keeps the name that the
  // document had when it was picked.
  const content = { seqid, messagetype: Kind.DOCUMENT, fileName, message: document.fileName };
  return sendFile(room, document, fileName, content, { documentMimeType });
}

type Voice = Recording & Pick<Attachment, "bubbleChat">;

export function sendVoiceMessage(room: ChatRoom, { seconds, ...voice }: Voice) {
  const seqid = random.uuid();
  const file = `${seqid}.aac`;
  // The moved file has the plain name; the row's name is formed from the length and that name.
  const fileName = voiceFileName(convertSecondToMinutes(seconds), file);
  // Unlike the other attachments, a recording arrives without a reply target, so the target is
  // taken here, when the recording is over.
  const beginning = { ...voice, replyTarget: takeReplyTarget(room) };
  return sendFile(room, beginning, file, { seqid, messagetype: Kind.VOICE, fileName });
}

/** Pickers and the recorder hand over a copy in the cache, so that is moved. */
async function sendFile(
  room: ChatRoom,
  { path, bubbleChat, replyTarget }: Beginning & Pick<Attachment, "path">,
  file: string,
  content: Content,
  hints?: Hints,
) {
  try {
    await putInRoom(room.topicSeqId, file, path, "move");
  } catch (error) {
    logFailure("[CHATROOM] storing an attachment", error);
    // Ends before any row exists, so a file that could not be moved leaves no message behind. The
    // waiting card stays where it is, too.
    return tellNotSent();
  }
  await send(room, { ...content, bubbleChat, ...asReplyTo(replyTarget) }, hints);
}

/** The `rpl` fields are not stored: they let the reply show its preview at once. */
const asReplyTo = (target?: IMessageBean) =>
  target && {
    parentid: target._id,
    rplSenderId: joinWithBar(target.user._id, target.user.name),
    rplMessageType: target.messageType,
    rplMessage: target.message ?? target.text,
    rplFileName: target.filename,
  };

/**
 * The result says whether the row was stored, not whether it reached the server.
 */
async function send(room: ChatRoom, content: Content, hints?: Hints): Promise<boolean> {
  // Not awaited, yet first in line: it runs without a pause up to its own request for a sending
  // turn, before the message below asks for one.
  void sendPendingMarketplaceCard(room);
  const isSent = await deliver(room, ownMessage(room, content), hints);
  if (!isSent) tellNotSent();
  return isSent;
}

async function sendPendingMarketplaceCard(room: ChatRoom): Promise<void> {
  const card = room.state.get().pendingMarketplaceCard;
  if (!card) return;
  // Taken before anything is awaited, or a second quick message would send it again.
  room.update({ pendingMarketplaceCard: undefined, marketplaceShortcuts: [] });
  const now = getCurrentUTCDateString();
  // The card may have waited a while, so its dates and bubble flag are renewed. Its seqid stays
  // the same, also on a later attempt.
  const row = { ...card, bubbleChat: bubbleFlagOf(room), createddate: now, senderdate: now };
  // A card that could not be stored waits for the next message again. The shortcut chips do not
  // come back with it.
  if (!(await deliver(room, row))) room.update({ pendingMarketplaceCard: card });
}

const deliver = (room: ChatRoom, row: ChatContentBean, hints?: Hints) =>
  room.inSendingTurn(async () => {
    // Leaves before the row is shown or sent, so that neither the list nor the server gets a
    // message that the database lacks.
    if (!(await storeAsNewest(row))) return false;
    // Its member may be back by now, in a new room for the same chat.
    if (room.history.screenLeft) eventBus.emit(SOCKET_EMIT.DID_RECEIVE_MESSAGE, row);
    else void room.history.add(row);
    // The hints and the room's kind go to the engine only; the stored row and the shown one are
    // without them.
    formAndSendMessage({ ...row, ...hints, type: room.roomKind });
    return true;
  });
