import { ChatMessageTypeValue as Row, SocketMessageTypeValue as Wire } from "@/chat/database/schema/enums";

interface WireKinds {
  plain: Wire;
  reply?: Wire;
  forward?: Wire;
}

const WIRE_KINDS = new Map<Row, WireKinds>([
  [Row.MESSAGE, { plain: Wire.TEXT, reply: Wire.REPLY_TEXT, forward: Wire.FORWARD_TEXT }],
  [Row.IMAGE, { plain: Wire.IMAGE, reply: Wire.REPLY_IMAGE, forward: Wire.FORWARD_IMAGE }],
  [Row.VOICE, { plain: Wire.AUDIO, reply: Wire.REPLY_AUDIO, forward: Wire.FORWARD_AUDIO }],
  [Row.VIDEO, { plain: Wire.VIDEO, reply: Wire.REPLY_VIDEO, forward: Wire.FORWARD_VIDEO }],
  [Row.DOCUMENT, { plain: Wire.DOCUMENT, reply: Wire.REPLY_DOCUMENT, forward: Wire.FORWARD_DOCUMENT }],
  [Row.SCREENSHOT, { plain: Wire.SCREENSHOT }],
  [
    Row.MARKETPLACE_ITEM,
    {
      plain: Wire.MARKETPLACE_ITEM,
      reply: Wire.REPLY_MARKETPLACE_ITEM,
      forward: Wire.FORWARD_MARKETPLACE_ITEM,
    },
  ],
]);

const ROW_KINDS = new Map<number | undefined, Row>(
  [...WIRE_KINDS].flatMap(([row, kinds]) => Object.values(kinds).map((wire: Wire) => [wire, row] as const)),
);

/** The kind that a row stores for a kind on the wire. Anything unknown is text. */
export const getGroupTalkMessageType = (wireKind: number | undefined): Row =>
  ROW_KINDS.get(wireKind) ?? Row.MESSAGE;

/** The kind on the wire for a row's kind. A forward that is also a reply stays a forward. */
export function wireKindOf(rowKind: Row, { isForward = false, isReply = false } = {}): Wire {
  const kinds = WIRE_KINDS.get(rowKind);
  if (!kinds) return wireKindOf(Row.MESSAGE, { isForward, isReply });
  return (isForward ? kinds.forward : isReply ? kinds.reply : undefined) ?? kinds.plain;
}

export const isForwardKind = (rowKind: Row, wireKind: number | null | undefined) =>
  wireKind === (WIRE_KINDS.get(rowKind)?.forward ?? Wire.FORWARD_TEXT);
