/*
 * Sends copies of one stored message to the chosen rooms. `onTapForward` reads the message from
 * the database and serves the targets one after another; for each, `forwardTo` takes a new id, has
 * `contentOfCopy` work out text and file names by the message's kind, copies the file, stores the
 * row and passes it on for sending. A failure at one target is logged and the rest still get
 * theirs; the member is told once, at the end.
 */
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import {
  ChatGroupTypeValue,
  ChatMessageStatus,
  ChatMessageTypeValue as Kind,
} from "@/chat/database/schema/enums";
import { isSentKind, type SentKind, wireKindOf } from "@/chat/engine/messageKinds";
import { formAndSendMessage } from "@/chat/engine/outbound/formAndSendMessage";
import {
  documentFileName,
  shownDocumentName,
  videoFileName,
  voiceFileName,
} from "@/chat/protocol/mediaNames";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { getChatFilePath, putInRoom, voiceFileOf } from "@/chat/room/media/chatFiles";
import { ensurePrivateRoom } from "@/chat/room/roomInfo";
import { bubbleFlagOf, ownMessage, storeAsNewest, tellNotSent } from "@/chat/room/sending/ownMessages";
import { AppSession } from "@/core/AppSession";
import { logFailure } from "@/core/debugLog";
import { NavigationService } from "@/navigation/NavigationService";
import { random } from "@/platform/random";

/**
 * What forwarding needs of a picked row. Without a `communityId`, the copy takes that of the room
 * it is forwarded from.
 */
interface Target {
  seqid: string;
  communityId?: string;
}

/** The choices on the sheet's three tabs, each in the order picked. */
export interface ForwardTargets {
  privateRooms: readonly Target[];
  groupTalks: readonly Target[];
  contacts: readonly Target[];
}

/** Forwards the room's `forwardMessage`. After a choice of one person, their chat takes this room's place. */
export async function onTapForward(room: ChatRoom, { privateRooms, groupTalks, contacts }: ForwardTargets) {
  const { forwardMessage } = room.state.get();
  if (!forwardMessage) return;
  // Cleared before the first `await`, so a second tap finds no message and returns instead of
  // forwarding twice.
  room.update({ forwardMessage: undefined });
  AppSession.getInstance().setReloadChatLandingAllChat(true);

  // The shown message may still carry the name that its file had on the server.
  const source = await getChatContentByMessageId(forwardMessage._id);
  const isGone =
    source.messagestatus === ChatMessageStatus.RECALL || source.messagestatus === ChatMessageStatus.DELETE;
  // A row without an id is handled like a recalled or deleted message: nothing is forwarded, and
  // the member is told.
  if (source.seqid === undefined || isGone) return tellNotSent();

  // Under a repeated id the `Map` below keeps the first entry's place but the last one's object.
  // With chats A, B and contact A, the contact's A goes first, then B.
  const targets = [...privateRooms, ...groupTalks, ...contacts];
  let hasFailed = false;
  // Somebody picked both as a chat and as a contact gets one copy.
  for (const target of new Map(targets.map((each) => [each.seqid, each])).values()) {
    // Looks the target up by identity, which works because the `Map` hands back the same objects
    // that the lists hold.
    const type = groupTalks.includes(target) ? ChatGroupTypeValue.GROUPTALK : ChatGroupTypeValue.SINGLE;
    await forwardTo(room, source, target, type).catch((error) => {
      logFailure("forward chat", error);
      hasFailed = true;
    });
  }

  // The new chat opens only if nothing failed and this room is still on screen. Copying takes
  // time, and if the member has left meanwhile, `replace` could swap out some other screen.
  const [only] = targets;
  if (hasFailed) tellNotSent();
  else if (only && targets.length === 1 && groupTalks.length === 0 && !room.history.screenLeft)
    NavigationService.replace("GroupTalkChatView", { isPrivateChat: true, roomSeqId: only.seqid });
}

async function forwardTo(room: ChatRoom, source: ChatContentBean, target: Target, type: ChatGroupTypeValue) {
  // Names both the new row and, for most kinds, its file, so each target gets a file of its own.
  const seqid = random.uuid();
  // `copy` says which file to duplicate and is no part of the message, so it is kept out of the
  // row.
  const { copy, ...content } = contentOfCopy(source, seqid);
  const row = ownMessage(room, {
    ...content,
    seqid,
    messagetype: source.messagetype,
    socketMessageType: wireKindOf(source.messagetype, { isForward: true }),
    customValue: source.customValue,
    // Group talks have no bubble mode, and the member's own copy would vanish with this room.
    bubbleChat: type === ChatGroupTypeValue.SINGLE ? bubbleFlagOf(room) : "",
    chatgroupseqid: target.seqid,
    communityid: target.communityId || room.communityId,
  });
  // First, since a row without its file could never be sent and would stay pending for good.
  if (copy) await putInRoom(target.seqid, copy.as, copy.from, "copy");
  // Somebody picked as a contact may have no private room yet, so this comes before the row is
  // stored.
  if (type === ChatGroupTypeValue.SINGLE) await ensurePrivateRoom(target.seqid);
  // Turned into a rejection so that `onTapForward` counts the target as failed, and so that
  // nothing is sent which the room does not hold.
  if (!(await storeAsNewest(row))) throw new Error("The message could not be stored");
  formAndSendMessage({ ...row, type });
}

/**
 * The parts of a message that differ between the original and its copy. When `copy.from` is
 * undefined, `putInRoom` rejects and that target fails before any row is stored.
 */
interface Copy {
  message: string;
  fileName?: string;
  copy?: { from: string | undefined; as: string };
}

interface Source {
  row: ChatContentBean;
  /** The copy's. */
  id: string;
  fileAs(name: string): Required<Pick<Copy, "fileName" | "copy">>;
}

/**
 * Typed as a full record, so a new sent kind does not compile until it has an entry here. For the
 * id "a1", a picture is copied as "a1.jpg" and a voice message as "a1.aac".
 */
const COPIES: Record<SentKind, (source: Source) => Copy> = {
  [Kind.MESSAGE]: ({ row }) => ({ message: row.message.trim() }),
  [Kind.IMAGE]: ({ row, id, fileAs }) => ({ message: row.message.trim(), ...fileAs(`${id}.jpg`) }),
  [Kind.VIDEO]: ({ id, fileAs }) => ({ message: videoFileName(id), ...fileAs(videoFileName(id)) }),
  // The name that people see becomes the text, while the stored file name is built from the new id
  // as well.
  [Kind.DOCUMENT]({ row, id, fileAs }) {
    const name = shownDocumentName(row.fileName ?? "");
    return { message: name, ...fileAs(documentFileName(id, name)) };
  },
  // A voice message's `fileName` holds its duration too, so it is taken apart to find the file and
  // put together again around the new name. One that cannot be parsed leaves `from` undefined.
  [Kind.VOICE]({ row, id }) {
    const voice = voiceFileOf(row.chatgroupseqid, row.fileName);
    const copy = { from: voice?.path, as: `${id}.aac` };
    return { message: row.message.trim(), fileName: voiceFileName(voice?.duration ?? "", copy.as), copy };
  },
  // The file keeps its name here, and an item without one is forwarded with its text alone.
  [Kind.MARKETPLACE_ITEM]: ({ row, fileAs }) => ({
    message: row.message,
    ...(row.fileName ? fileAs(row.fileName) : {}),
  }),
};

function contentOfCopy(row: ChatContentBean, id: string): Copy {
  const { messagetype: kind, fileName, chatgroupseqid: roomId } = row;
  // Pairs the original's path in its own room with the name for the copy; `forwardTo` adds the
  // target room.
  const fileAs = (name: string) => ({
    fileName: name,
    copy: { from: getChatFilePath(roomId, fileName), as: name },
  });
  // A kind that is not among the sent ones is treated as plain text: trimmed message, no file.
  return COPIES[isSentKind(kind) ? kind : Kind.MESSAGE]({ row, id, fileAs });
}
