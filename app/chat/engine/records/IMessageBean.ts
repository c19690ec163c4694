/*
 * Turns a stored message row into the object that the chat room draws. `mapIMessageBean` first
 * asks `noticeSentence` whether the row is an event such as a member joining; if so, the result is
 * a short system notice. Otherwise it combines the content for the message's kind, the sender, the
 * quoted parent and flags derived from the status. Names are looked up in the contacts, with the
 * names in the row as fallback.
 */
import { fetchMissingAvatar } from "@/chat/database/contacts/contactAvatar";
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { missingFileOf } from "@/chat/database/messages/missingFiles";
import { ChatMessageTypeValue as Kind, ChatMessageStatus as Status } from "@/chat/database/schema/enums";
import { isFileKind, isForwardKind, isSentKind, type SentKind } from "@/chat/engine/messageKinds";
import { getAvatarAbsoluteFilePath } from "@/chat/engine/roomFiles";
import { LONGEST_MESSAGE } from "@/chat/protocol/limits";
import { splitAtBar } from "@/chat/protocol/mediaNames";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { getContactDisplayNameFromList } from "./displayNames";

/** A message as the chat room shows it. A notice has only the first four fields, `system` and `isCreateMsg`. */
export interface IMessageBean {
  _id: string;
  createdAt: Date;
  user: { _id: string; name: string; avatar?: string | typeof AppImages.bot_img.img };
  /** "" for documents, videos and marketplace cards. */
  text: string;
  /**
   * Set on notices only, as is `isCreateMsg`, which marks the one about the group's creation.
   */
  system?: boolean;
  isCreateMsg?: boolean;

  messageType?: Kind;
  /** A marketplace card's name and price. */
  message?: string;
  audio?: boolean;
  /**
   * For images and videos this repeats `filename`, under the key that tells the kind.
   */
  image?: string;
  video?: string;
  document?: boolean;
  marketPlace?: boolean;
  media?: boolean;
  filename?: string;
  loadingError?: boolean;
  /** Its file has not come yet. */
  missing?: boolean;
  customValue?: string;
  isBubbleChatMsg?: boolean;
  isForwardMsg?: boolean;
  isReplyMsg?: boolean;
  /** `rplSenderId` is the display name of the sender replied to. */
  replyMsgContent?: { rplParentId: string; rplSenderId: string } & Pick<
    ChatContentBean,
    "rplMessageType" | "rplMessage" | "rplFileName"
  >;
  /**
   * This flag and the four below come from one status, so at most one of them is true: a message
   * that has been seen is `received` and no longer `sent`.
   */
  sent?: boolean;
  received?: boolean;
  pending?: boolean;
  /** The server has refused it. */
  refused?: boolean;
  recall?: boolean;
}

/**
 * The row is copied before its text is cut, so the caller's object stays as it was. `viewerId` is
 * used only for notices.
 */
export async function mapIMessageBean(stored: ChatContentBean, viewerId: string): Promise<IMessageBean> {
  // Another client's file may hold longer messages than any that arrive here.
  const row = { ...stored, message: stored.message?.slice(0, LONGEST_MESSAGE) };
  // Not awaited: the message is shown without waiting for the picture.
  if (row.originalSenderAvatar) void fetchMissingAvatar(row.senderid, row.originalSenderAvatar);
  const identity = { _id: row.seqid, createdAt: parseUTC(row.createddate) };
  const sentence = await noticeSentence(row);
  // Compared with undefined, so that even an empty sentence would count as a notice.
  if (sentence !== undefined) {
    // A notice carries the viewer's own id and an empty name, not those of the member it tells
    // about.
    const notice = { ...identity, text: sentence, system: true, user: { _id: viewerId, name: "" } };
    return row.messagetype === Kind.CREATE ? { ...notice, isCreateMsg: true } : notice;
  }

  const status = row.messagestatus;
  return {
    ...identity,
    ...contentOf(row),
    missing: isFileKind(row.messagetype) && (await missingFileOf(row.seqid)) !== undefined,
    user: userOf(row),
    messageType: row.messagetype,
    customValue: row.customValue ?? "",
    isBubbleChatMsg: row.bubbleChat === "Y",
    isForwardMsg: isForwardKind(row.messagetype, row.socketMessageType),
    isReplyMsg: Boolean(row.parentid),
    replyMsgContent: await replyOf(row),
    sent: status === Status.DELIVERED,
    received: status === Status.SEEN || status === Status.READ,
    pending: status === Status.DEFAULT || status === Status.PENDING,
    refused: status === Status.FAILED,
    recall: status === Status.RECALL,
  };
}

/** Creation dates are stored without a zone letter, and would be taken for local time. */
function parseUTC(text: string): Date {
  // A text ending in "T08:30:00" gets a "Z", while one ending in "Z" or "+08:00" does not match
  // the pattern and is parsed as it is.
  const date = new Date(/T[\d:.]+$/.test(text) ? `${text}Z` : text);
  // An unreadable date becomes the start of 1970, so that `createdAt` is a valid date in every
  // case.
  return Number.isNaN(date.getTime()) ? new Date(0) : date;
}

async function noticeSentence({
  messagetype,
  senderid,
  displayName,
  createdby,
  message,
}: ChatContentBean): Promise<string | undefined> {
  // A function, so the contacts are searched only for the kinds that use the name.
  const name = () => getContactDisplayNameFromList(senderid, displayName);
  // In a notice about a member, `displayName` is that member's and `createdby` the actor's.
  const aboutMember = async (words: string) =>
    (await getContactDisplayNameFromList(senderid, createdby)) +
    words +
    (await getContactDisplayNameFromList(message, displayName));
  switch (messagetype) {
    case Kind.CREATE:
      return `${await name()} ${translate("created this group")}`;
    // `message` holds the added member's id here. With "Ann" in `createdby`, "Bob" in
    // `displayName` and neither in the contacts, the English sentence is "Ann added Bob".
    case Kind.ADDED:
      return aboutMember(translate(" added "));
    case Kind.REMOVED:
      return aboutMember(translate(" removed "));
    case Kind.LEAVE:
      return (await name()) + translate(" leave the group");
    // `message` is the new subject and is appended untranslated.
    case Kind.UPDATE_SUBJECT:
      return (await name()) + translate(" changed the subject to ") + message;
    case Kind.SCREENSHOT:
      return `${await name()} ${translate("took a screenshot!")}`;
    // Ordinary messages end here, and undefined sends the caller on to build a full bean.
    default:
      return undefined;
  }
}

type Content = Pick<IMessageBean, "text"> & Partial<IMessageBean>;

/**
 * What each kind adds to the bean. Being a `Record` over `SentKind`, it does not compile if a kind
 * is added there without an entry here.
 */
const CONTENTS: Record<SentKind, (row: ChatContentBean, filename: string | undefined) => Content> = {
  [Kind.MESSAGE]: ({ message }) => ({ text: message }),
  [Kind.VOICE]: ({ message }) => ({ audio: true, media: true, text: message }),
  [Kind.IMAGE]: ({ message }, filename) => ({ image: filename, media: true, text: message }),
  [Kind.DOCUMENT]: () => ({ document: true, text: "" }),
  [Kind.VIDEO]: (_, filename) => ({ video: filename, media: true, text: "" }),
  // The card's text moves to `message`, and `text` stays empty.
  [Kind.MARKETPLACE_ITEM]: ({ message }) => ({ marketPlace: true, message, text: "" }),
};

function contentOf(row: ChatContentBean): Content {
  const { messagetype: kind, message, fileName } = row;
  const filename = fileName ?? undefined;
  // Plain texts, and kinds that members do not send, show the stored text and get no file fields.
  if (!isSentKind(kind) || kind === Kind.MESSAGE) return { text: message };
  // An image row with file "a.jpg" and text "hi" gives `filename` and `image` "a.jpg", `media`
  // true and `text` "hi".
  return { filename, loadingError: false, ...CONTENTS[kind](row, filename) };
}

function userOf({ senderid, displayName, senderAvatar }: ChatContentBean): IMessageBean["user"] {
  // The bot is known by its sender id in upper or lower case, and its picture is bundled with the
  // app instead of being a stored avatar.
  if (senderid.toLowerCase() === "chatbot")
    return { _id: senderid, name: "chatbot", avatar: AppImages.bot_img.img };
  return {
    _id: senderid,
    name: displayName ?? "",
    avatar: senderAvatar ? getAvatarAbsoluteFilePath(senderAvatar) : undefined,
  };
}

async function replyOf({ parentid, rplSenderId, rplMessageType, rplMessage, rplFileName }: ChatContentBean) {
  // Without a parent there is no quote, which agrees with `isReplyMsg` being false.
  if (!parentid) return undefined;
  // A reply that the room has just sent names its parent's sender as "e-mail|name".
  const [email, fallbackName] = splitAtBar(rplSenderId ?? "") ?? [rplSenderId];
  const senderName = email ? await getContactDisplayNameFromList(email, fallbackName) : "";
  return { rplParentId: parentid, rplSenderId: senderName, rplMessageType, rplMessage, rplFileName };
}
