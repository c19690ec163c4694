import type { ChatGroupBean } from "@/chat/database/rooms/ChatGroupBean";
import { awaitAnswer } from "@/chat/engine/socket/awaitAnswer";
import { sendObjectToSocketWithPrototype, withdrawRequests } from "@/chat/engine/socket/sendQueue";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { type PictureChoice, storeChosenPicture } from "@/core/media/choosePicture";
import { showToast } from "@/core/toast";
import { getMyEmailAddress } from "@/core/user/currentUser";

const SHORTEST_TITLE = 5;

interface TalkDraft {
  cmntId: number | undefined;
  title: string;
  /** The complete list of e-mails, without the member's own. */
  participants: string[];
  picture?: PictureChoice;
  /** Nothing for a new talk. */
  editedTalk?: ChatGroupBean;
}

/** Why the draft cannot be sent, untranslated. */
export function findDraftProblem({ title, participants, editedTalk }: TalkDraft): string | undefined {
  if (title === "") return "Group talk title cannot be empty";
  if (title.length < SHORTEST_TITLE) return "Group talk title must at least 5 letters";
  if (!editedTalk && participants.length === 0) return "Please select at least one participant";
  return undefined;
}

/** Uploads a new picture and creates or edits the talk, under the overlay. Gives the answer, or false. */
export const submitGroupTalk = (draft: TalkDraft): Promise<SocketPacket | false> =>
  withLoadingOverlay(async () => {
    const avatar = await storeChosenPicture(draft.picture, "GROUP_TALK_LOGO", draft.editedTalk?.image).catch(
      (error) => showToast(error),
    );
    return avatar !== undefined && continueCreateGroupTalk(draft, avatar);
  });

async function continueCreateGroupTalk(
  { cmntId, title, participants, editedTalk }: TalkDraft,
  Avatar: string,
) {
  const TopicID = editedTalk && Number(editedTalk.topicId);
  const type = editedTalk ? Type.EDIT_COMMUNITY_TOPIC : Type.ADD_COMMUNITY_TOPIC;
  const fields = { CommunityID: Number(cmntId), Topic: title, Participant: participants, Avatar, TopicID };
  const answer = await awaitAnswer({
    type,
    send: () => sendObjectToSocketWithPrototype(type, fields),
    event: editedTalk ? SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK : SOCKET_EMIT.ON_RECEIVE_CREATE_GROUP_TALK,
    // Every member of a talk gets these answers, whoever asked.
    isAnswer: (answer) =>
      answer.Initiator === getMyEmailAddress() && (!editedTalk || answer.TopicID === TopicID),
  });
  if (!answer) withdrawRequests(type);
  return answer;
}
