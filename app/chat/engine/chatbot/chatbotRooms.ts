/*
 * Keeps one room for each bot and opens it from a community. Both the message handler and
 * openCommunityChatbot go through createChatbotRoom, which first tries to refresh a stored room
 * and writes a new one with its members only when there was none.
 */
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { memberRow, newRoom, refreshRoom, storeRoomWithMembers } from "@/chat/engine/rooms";
import { CommunityRoleTypeValue } from "@/chat/protocol/packetTypes";
import { formChatbotSeqId } from "@/chat/protocol/roomIds";
import { logFailure } from "@/core/debugLog";
import { getMyEmailAddress, getUserFirstName } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";

export const CHATBOT_NAME = "Chatbot";

type Community = NonNullable<RouteParams["GroupTalkChatView"]["community"]>;

/** Creates the bot's room, or refreshes its name and picture. Fails with the store. */
export async function createChatbotRoom(
  botId: number | string,
  name: string,
  image: string,
  communityId: number | string,
): Promise<true> {
  // The id may come as 7 or "7"; both must lead to the same room.
  const seqid = formChatbotSeqId(Number(botId));
  const room = newRoom({
    seqid,
    type: ChatGroupTypeValue.CHATBOT,
    name,
    image,
    topicId: String(botId),
    communityId: String(communityId),
  });
  if (await refreshRoom(room)) return true;
  await storeRoomWithMembers(room, [
    memberRow(seqid, {
      Email: "chatbot",
      DisplayName: CHATBOT_NAME,
      Avatar: "",
      Role: CommunityRoleTypeValue.FOLLOWER,
    }),
    memberRow(seqid, {
      Email: getMyEmailAddress(),
      DisplayName: getUserFirstName(),
      Avatar: "",
      Role: CommunityRoleTypeValue.OWNER,
    }),
  ]);
  return true;
}

/** False when the community has no bot or its room cannot be stored. */
export async function openCommunityChatbot(community: Community): Promise<boolean> {
  const { botId, cmntTitle, logo, cmntId } = community;
  // A missing id, 0 and an empty string all count as no bot.
  if (!botId) return false;
  try {
    // Awaited before navigating, so that the screen opens on a room that is already stored.
    await createChatbotRoom(botId, cmntTitle ?? "", logo ?? "", cmntId ?? 0);
  } catch (error) {
    logFailure("openCommunityChatbot", error);
    return false;
  }
  // The topic id is the bot's bare id, while chatbotId is the seqid under which the room is
  // stored.
  NavigationService.navigate("GroupTalkChatView", {
    community,
    topicId: botId,
    isChatbot: true,
    chatbotId: formChatbotSeqId(Number(botId)),
  });
  return true;
}
