/*
 * Takes the member out of a group talk, on the server and on the phone. The talk is refreshed
 * first, and the result decides the way: a failure stops with an alert, a talk without the member
 * is ended on the phone alone, and otherwise the exit is requested and its answer awaited. An
 * alert tells the member why leaving was stopped, and callers get true or false, never an
 * exception.
 */
import { deleteGroupContactBySeqId, getChatContactByChatSeqId } from "@/chat/database/rooms/memberStore";
import { leaveChatGroup } from "@/chat/database/rooms/roomStore";
import { ChatGroupContactIsAdmin } from "@/chat/database/schema/enums";
import { callSocketleaveGroupTalk, checkIsAllowToExitGroupTalk } from "@/chat/engine/groupTalk/membership";
import { refreshTalk } from "@/chat/engine/groupTalk/topicInfo";
import { inboxEmptied } from "@/chat/engine/inbound/inbox";
import { alertRefusal, awaitAnswer } from "@/chat/engine/socket/awaitAnswer";
import { withdrawRequests } from "@/chat/engine/socket/sendQueue";
import { memberEmailOf } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { showAlert } from "@/core/alerts";
import { logFailure } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { getMyEmailAddress } from "@/core/user/currentUser";

/** A stored room, or a list's row, will do. */
export interface TalkToLeave {
  communityId: number | string;
  topicId: number | string;
  name: string;
}

const LAST_ADMIN =
  "Leave group talk unsuccessful. You need to assign at least one admin before you are allowed to exit.";

/** Leaves a talk under the loading overlay, once the member has confirmed. True when they have left. */
export const leaveGroupTalk = (talk: TalkToLeave): Promise<boolean> =>
  withLoadingOverlay(async () => {
    const email = getMyEmailAddress();
    // Ids may come as text, but a packet's TopicID is read as a number and compared with `===`
    // below: "12" would never match 12.
    const topicId = Number(talk.topicId);
    const roomId = formGroupTalkTopicID(topicId);
    const outcome = await refreshTalk(talk.communityId, topicId);
    // Without an answer nobody knows whether the member is still in the talk, so nothing on the
    // phone is changed.
    if (outcome === "failed") {
      showAlert(translate("Encounter error, please try again later."));
      return false;
    }
    // Looked up after the refresh, so that an old row on the phone doesn't decide.
    const me = (await getChatContactByChatSeqId(roomId)).find((member) => member.seqid === email);
    if (outcome === "refused" || !me) {
      // Taken out by somebody, left on another phone, or gone with its community. Only this phone doesn't know.
      // A message that was stored later would bring the room back.
      await inboxEmptied(roomId);
      const [isStored] = await Promise.all([
        leaveChatGroup(roomId),
        deleteGroupContactBySeqId(roomId, email),
      ]);
      // No exit was requested here, so no answer will raise this event. It is emitted by hand in
      // the form of such an answer, and after the writes, so that a listener who reads the room
      // finds it already left.
      eventBus.emit(SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK, { TopicID: topicId, Participant: email });
      return isStored;
    }
    // Only an admin can be held back; for other members the check isn't run.
    if (me.isadmin === ChatGroupContactIsAdmin.YES && !(await checkIsAllowToExitGroupTalk(email, roomId))) {
      showAlert(translate(LAST_ADMIN));
      return false;
    }
    const exit = await awaitAnswer({
      type: SOCKET_RECEIVED_DATA_TYPE.EXIT_COMMUNITY_TOPIC,
      send: () => callSocketleaveGroupTalk(email, Number(talk.communityId), topicId, talk.name),
      event: SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK,
      // The event also tells of other members leaving and of other talks, so both the talk and the
      // e-mail have to match.
      isAnswer: (answer) => answer.TopicID === topicId && memberEmailOf(answer) === email,
      onError: alertRefusal,
    });
    // Without this, a request still in the queue could go out after the member was told that
    // leaving had failed.
    if (!exit) withdrawRequests(SOCKET_RECEIVED_DATA_TYPE.EXIT_COMMUNITY_TOPIC);
    return exit !== false;
  }).catch((error) => {
    // Whatever was thrown above ends here as false, so a caller may ignore the promise.
    logFailure("leaveGroupTalk", error);
    return false;
  });
