import { isRecord, parseJSON } from "@/core/json";
import { LONGEST_CIPHER_TEXT, LONGEST_FIELD } from "./limits";

/** A member of a group talk, or any other user, as the socket carries one. */
export interface GroupTalkParticipant {
  /** A `CommunityRoleTypeValue`. */
  Role?: number;
  MobileNumber: string;
  Email: string;
  DisplayName: string;
  Avatar: string;
  MobileType?: string;
}

/** One group talk of a topic list. */
export interface GroupTalkTopic {
  ID: number;
  Name: string;
  Avatar: string;
  Breadcrumb: string;
  Initiator: string;
  /** The initiator's display name. */
  DisplayName: string;
  CommunityID: number;
  CreatedDate: string;
  Participant: GroupTalkParticipant[];
}

const TEXT_FIELDS = [
  "Avatar",
  "Breadcrumb",
  "BubbleChat",
  "CommunityAvatar",
  "CommunityTitle",
  "CustomValue",
  "Date",
  "DisplayName",
  "Email",
  "FileName",
  "From",
  "InAppPush",
  "Initiator",
  "LocationTrackingPermission",
  "Message",
  "MessageID",
  "MobileNumber",
  "ParentMessageID",
  "Prompt",
  "SearchTag",
  "ServerUTC",
  "ShortcutTag",
  "TopicName",
  "URL",
] as const;

const NUMBER_FIELDS = [
  "AutoDismiss",
  "BotID",
  "CommunityID",
  "Height",
  "Left",
  "LocationTrackingInterval",
  "MessageType",
  "Mute",
  "ProtocolType",
  "SequenceID",
  "Status",
  "Top",
  "TopicID",
  "Width",
] as const;

/** A packet from the chat server. Any field may be missing, but one that is there has its type. */
export type SocketPacket = { [Field in (typeof TEXT_FIELDS)[number]]?: string } & {
  [Field in (typeof NUMBER_FIELDS)[number]]?: number;
} & {
  /** The talks of a list answer; elsewhere a talk's name. */
  Topic?: GroupTalkTopic[] | string;
  /** A talk's members; in an exit or mute answer the e-mail of the member concerned. */
  Participant?: GroupTalkParticipant[] | string;
  Follower?: GroupTalkParticipant[];
  [other: string]: unknown;
};

const wholeTextOf = (value: unknown) =>
  typeof value === "string" || typeof value === "number" ? String(value) : undefined;

const textOf = (value: unknown) => wholeTextOf(value)?.slice(0, LONGEST_FIELD);

const asText = (value: unknown) => textOf(value) ?? "";

/** Refused when it is too long: no part of a cipher text can be read. */
function messageOf(value: unknown): string | undefined {
  if (typeof value !== "string") return textOf(value);
  return value.length > LONGEST_CIPHER_TEXT ? "" : value;
}

function numberOf(value: unknown): number | undefined {
  const number = typeof value === "string" && value.trim() !== "" ? Number(value) : value;
  return typeof number === "number" && Number.isFinite(number) ? number : undefined;
}

export const listOf = <Item>(value: unknown, read: (entry: Record<string, unknown>) => Item) =>
  Array.isArray(value) ? value.filter(isRecord).map(read) : undefined;

export const readParticipant = (entry: Record<string, unknown>): GroupTalkParticipant => ({
  Role: numberOf(entry.Role),
  MobileNumber: asText(entry.MobileNumber),
  Email: asText(entry.Email),
  DisplayName: asText(entry.DisplayName),
  Avatar: asText(entry.Avatar),
  MobileType: asText(entry.MobileType),
});

const readTopic = (entry: Record<string, unknown>): GroupTalkTopic => ({
  ID: numberOf(entry.ID) ?? 0,
  Name: asText(entry.Name),
  Avatar: asText(entry.Avatar),
  Breadcrumb: asText(entry.Breadcrumb),
  Initiator: asText(entry.Initiator),
  DisplayName: asText(entry.DisplayName),
  CommunityID: numberOf(entry.CommunityID) ?? 0,
  CreatedDate: asText(entry.CreatedDate),
  Participant: listOf(entry.Participant, readParticipant) ?? [],
});

const fieldReaders = new Map<string, (value: unknown) => unknown>([
  ...TEXT_FIELDS.map((field) => [field, textOf] as const),
  ...NUMBER_FIELDS.map((field) => [field, numberOf] as const),
  ["Message", messageOf],
  // An acknowledgement repeats it, whether or not the message is one to keep.
  ["MessageID", wholeTextOf],
  ["Topic", (value) => listOf(value, readTopic) ?? textOf(value)],
  ["Participant", (value) => listOf(value, readParticipant) ?? textOf(value)],
  ["Follower", (value) => listOf(value, readParticipant)],
]);

/** Reads a packet from its JSON text or its object; gives nothing for anything else. */
export function readPacket(source: unknown): SocketPacket | undefined {
  const parsed = typeof source === "string" ? parseJSON(source) : source;
  if (!isRecord(parsed)) return undefined;
  const packet: SocketPacket = { ...parsed };
  for (const field of Object.keys(parsed)) {
    const read = fieldReaders.get(field);
    if (read) packet[field] = read(parsed[field]);
  }
  return packet;
}

export const membersOf = ({ Participant }: SocketPacket) => (Array.isArray(Participant) ? Participant : []);

export const memberEmailOf = ({ Participant }: SocketPacket) =>
  typeof Participant === "string" ? Participant : "";

export const topicNameOf = ({ Topic }: SocketPacket) => (typeof Topic === "string" ? Topic : "");
