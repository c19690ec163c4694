import { storeUserContactIntoDrovaContactDB } from "@/chat/database/contacts/contactUpkeep";
import type { ChatGroupBean, ChatGroupContactBean } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { newRoom } from "@/chat/engine/rooms";
import { type GroupTalkParticipant, membersOf, type SocketPacket } from "@/chat/protocol/packet";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { logFailure } from "@/core/debugLog";
import { retrieveUserAvatarLocalFilePath } from "@/core/files/localFiles";
import { getUnique } from "@/core/lists";
import type { TalkChange } from "./notices";

export const changeOf = ({
  TopicID = 0,
  CommunityID = 0,
  Initiator = "",
  DisplayName = "",
}: SocketPacket): TalkChange => ({
  topicId: TopicID,
  communityId: CommunityID,
  initiator: Initiator,
  initiatorName: DisplayName,
});

export const participantsOf = (answer: SocketPacket) => getUnique(membersOf(answer), "Email");

/** The room of an answer about one talk, owned by whoever made the change. */
export const talkRoom = (
  change: TalkChange,
  name: string,
  { Avatar = "", Breadcrumb = "" }: SocketPacket,
): ChatGroupBean =>
  newRoom({
    seqid: formGroupTalkTopicID(change.topicId),
    type: ChatGroupTypeValue.GROUPTALK,
    name,
    image: Avatar,
    breadcrumb: Breadcrumb,
    owner: change.initiator,
    date: change.date,
    topicId: String(change.topicId),
    communityId: String(change.communityId),
  });

/** The participants who have no row among the room's stored members. */
export function newcomersAmong(
  participants: GroupTalkParticipant[],
  members: ChatGroupContactBean[],
): GroupTalkParticipant[] {
  const known = new Set(members.map((member) => member.seqid));
  return participants.filter(({ Email }) => !known.has(Email));
}

/** Stores or refreshes each participant as a contact. A contact that fails does not fail the talk. */
export async function keepContacts(participants: GroupTalkParticipant[]): Promise<void> {
  await Promise.all(
    participants.map((user) =>
      storeUserContactIntoDrovaContactDB(user).catch((error) => logFailure("contact upkeep", error)),
    ),
  );
}

/** Participants in the shape of contacts, for the member picker of the group-talk form. */
export const mapParticipantListToDrovaContactInfo = (participants: GroupTalkParticipant[]) =>
  participants.map(({ Email, DisplayName, MobileNumber, Avatar }) => ({
    phoneno: MobileNumber,
    displayname: DisplayName,
    seqid: Email,
    email: Email,
    avatar: Avatar,
    originalAvatarFileName: Avatar,
    avatarFilePath: retrieveUserAvatarLocalFilePath(Email),
  }));
