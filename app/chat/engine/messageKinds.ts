import { ChatMessageTypeValue as Row, SocketMessageTypeValue as Wire } from "@/chat/database/schema/enums";
import type { IconName } from "@/components/Icon";

interface WireKinds {
  plain: Wire;
  reply?: Wire;
  forward?: Wire;
}

interface MessageKind {
  wire?: WireKinds;
  /** How members send it: as the row stands, or after its file's upload. Absent for what they don't send. */
  sentAs?: "text" | "file";
  /** What a list or a quote shows in place of its text. The same in every language. */
  label?: { icon: IconName; text: string };
}

/**
 * What each kind of row is. The tables that say how members' kinds are uploaded, downloaded, copied and drawn are
 * checked against it: a new kind doesn't compile until each of them has its entry.
 */
export const MESSAGE_KINDS = {
  [Row.CREATE]: {},
  [Row.MESSAGE]: {
    sentAs: "text",
    wire: { plain: Wire.TEXT, reply: Wire.REPLY_TEXT, forward: Wire.FORWARD_TEXT },
  },
  [Row.IMAGE]: {
    sentAs: "file",
    wire: { plain: Wire.IMAGE, reply: Wire.REPLY_IMAGE, forward: Wire.FORWARD_IMAGE },
    label: { icon: "image", text: "Photo" },
  },
  [Row.LOCATION]: { label: { icon: "location", text: "Location" } },
  [Row.STICKER]: {},
  [Row.VOICE]: {
    sentAs: "file",
    wire: { plain: Wire.AUDIO, reply: Wire.REPLY_AUDIO, forward: Wire.FORWARD_AUDIO },
    label: { icon: "mic", text: "Voice" },
  },
  [Row.CONTACT]: { label: { icon: "person", text: "Contact" } },
  [Row.LEAVE]: {},
  [Row.ADDED]: {},
  [Row.GRANTADMIN]: {},
  [Row.REMOVED]: {},
  [Row.ENDCALL]: {},
  [Row.MISSCALL]: {},
  [Row.TRANSFER_REQ]: {},
  [Row.TRANSFER_RESP]: {},
  [Row.NONZRCONTACT]: {},
  [Row.CLEAR]: {},
  [Row.DOCUMENT]: {
    sentAs: "file",
    wire: { plain: Wire.DOCUMENT, reply: Wire.REPLY_DOCUMENT, forward: Wire.FORWARD_DOCUMENT },
    label: { icon: "document-text", text: "Document" },
  },
  [Row.VIDEO]: {
    sentAs: "file",
    wire: { plain: Wire.VIDEO, reply: Wire.REPLY_VIDEO, forward: Wire.FORWARD_VIDEO },
    label: { icon: "videocam", text: "Video" },
  },
  [Row.SECURE]: {},
  [Row.UPDATE_SUBJECT]: {},
  [Row.SCREENSHOT]: { wire: { plain: Wire.SCREENSHOT } },
  [Row.MARKETPLACE_ITEM]: {
    sentAs: "text",
    wire: {
      plain: Wire.MARKETPLACE_ITEM,
      reply: Wire.REPLY_MARKETPLACE_ITEM,
      forward: Wire.FORWARD_MARKETPLACE_ITEM,
    },
  },
} as const satisfies Record<Row, MessageKind>;

type Kinds = typeof MESSAGE_KINDS;
type KindSentAs<How> = { [Kind in Row]: Kinds[Kind] extends { sentAs: How } ? Kind : never }[Row];

/** A kind whose file is uploaded before the message goes. */
export type FileKind = KindSentAs<"file">;
/** A kind that members send. */
export type SentKind = KindSentAs<"text"> | FileKind;
/** A kind whose rows name a file. */
export type KindWithFile = Exclude<SentKind, typeof Row.MESSAGE>;

/** Rows of other clients can hold any number. */
const kindOf = (rowKind: number | null | undefined): MessageKind | undefined => MESSAGE_KINDS[rowKind as Row];

export const isSentAsText = (rowKind: Row): rowKind is KindSentAs<"text"> =>
  kindOf(rowKind)?.sentAs === "text";
export const isFileKind = (rowKind: Row): rowKind is FileKind => kindOf(rowKind)?.sentAs === "file";
export const isSentKind = (rowKind: Row | undefined): rowKind is SentKind => Boolean(kindOf(rowKind)?.sentAs);

export const namesFile = (rowKind: Row): rowKind is KindWithFile =>
  isSentKind(rowKind) && rowKind !== Row.MESSAGE;

/** Whether members' messages can be of this kind, unlike a room's notices. */
export const canBeReceived = (rowKind: Row) => kindOf(rowKind)?.wire !== undefined;

export const mediaLabelOf = (rowKind: number | null | undefined) => kindOf(rowKind)?.label;

const ROW_KINDS = new Map<number | undefined, Row>(
  Object.entries<MessageKind>(MESSAGE_KINDS).flatMap(([row, { wire = {} }]) =>
    Object.values(wire).map((kind) => [kind, Number(row) as Row] as const),
  ),
);

/** The kind that a row stores for a kind on the wire. Anything unknown is text. */
export const getGroupTalkMessageType = (wireKind: number | undefined): Row =>
  ROW_KINDS.get(wireKind) ?? Row.MESSAGE;

/** The kind on the wire for a row's kind. A forward that is also a reply stays a forward. */
export function wireKindOf(rowKind: Row, { isForward = false, isReply = false } = {}): Wire {
  const wire = kindOf(rowKind)?.wire;
  if (!wire) return wireKindOf(Row.MESSAGE, { isForward, isReply });
  return (isForward ? wire.forward : isReply ? wire.reply : undefined) ?? wire.plain;
}

export const isForwardKind = (rowKind: Row, wireKind: number | null | undefined) =>
  wireKind === (kindOf(rowKind)?.wire?.forward ?? Wire.FORWARD_TEXT);
