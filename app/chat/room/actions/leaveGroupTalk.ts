/*
 * Takes the signed-in member out of a talk by a request over the socket, whose answer comes back
 * on the event bus. The member must be found in the stored room, and an admin must pass one more
 * check, before anything is sent. An exit notice, an error or the time limit then ends the wait,
 * whichever is first. Failures are logged and become false, so callers need not catch them.
 */
import { getChatContactByChatSeqId } from "@/chat/database/rooms/memberStore";
import { ChatGroupContactIsAdmin } from "@/chat/database/schema/enums";
import { callSocketleaveGroupTalk, checkIsAllowToExitGroupTalk } from "@/chat/engine/groupTalk/membership";
import { REPLY_TIMEOUT_MS } from "@/chat/engine/socket/replyTimer";
import { memberEmailOf } from "@/chat/protocol/packet";
import { PacketStatus, SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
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
    // A list's row may hold the id as text. "7" has to become 7, because exitOf compares it
    // strictly with the packet's TopicID.
    const topicId = Number(talk.topicId);
    const roomId = formGroupTalkTopicID(topicId);
    const me = (await getChatContactByChatSeqId(roomId)).find((member) => member.seqid === email);
    // Without a stored row for this member nothing is sent, and no alert is shown.
    if (!me) return false;
    if (me.isadmin === ChatGroupContactIsAdmin.YES && !(await checkIsAllowToExitGroupTalk(email, roomId))) {
      showAlert(translate(LAST_ADMIN));
      return false;
    }
    // The listeners are in place before the request goes out, so even an immediate answer is
    // heard.
    const outcome = exitOf(email, topicId);
    callSocketleaveGroupTalk(email, Number(talk.communityId), topicId, talk.name);
    return outcome;
  }).catch((error) => {
    logFailure("leaveGroupTalk", error);
    return false;
  });

function exitOf(email: string, topicId: number): Promise<boolean> {
  return new Promise((resolve) => {
    // The socket's own reply timer is no limit, since any heartbeat cancels it.
    const limit = setTimeout(() => end(false), REPLY_TIMEOUT_MS);
    const removers = [
      eventBus.on(SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK, (exit) => {
        // The talk and the member must both match, so another member's exit doesn't end the wait.
        if (exit.TopicID === topicId && memberEmailOf(exit) === email) end(true);
      }),
      eventBus.on(SOCKET_EMIT.SOCKET_HIT_ERROR, (error) => {
        // Plain text names no request, so it ends the wait whatever caused it.
        if (typeof error === "string") return end(false);
        // An error that names another request is passed over. One without a ProtocolType counts as
        // the answer to this one.
        if (error.ProtocolType && error.ProtocolType !== SOCKET_RECEIVED_DATA_TYPE.EXIT_COMMUNITY_TOPIC)
          return;
        if (error.Status === PacketStatus.REFUSED && error.Prompt) showAlert(error.Prompt);
        end(false);
      }),
    ];
    // Stops the timer and both listeners before it resolves, so whatever comes later finds nothing
    // left to end.
    function end(hasLeft: boolean) {
      clearTimeout(limit);
      for (const remove of removers) remove();
      resolve(hasLeft);
    }
  });
}
