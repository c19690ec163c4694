import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { handleRecallMessageResponse } from "@/chat/engine/inbound/recalls";
import { alertRefusal } from "@/chat/engine/socket/awaitAnswer";
import type { SocketPacket } from "@/chat/protocol/packet";
import { Constant } from "@/core/Constant";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { createTurns } from "@/platform/support/turns";
import { sendGroupTalkRecallMessage, sendSocialChatRecallMessage } from "./requests";
import { withdraw } from "./withdraw";

type Recall =
  Parameters<typeof sendGroupTalkRecallMessage>[0] | Parameters<typeof sendSocialChatRecallMessage>[0];

interface RecallRequest {
  recall: Recall;
  /** Otherwise the server may never have had the message, and a refusal means nothing. */
  wasDelivered: boolean;
}

declare module "@/core/storage" {
  interface StoredValues {
    [Constant.UNANSWERED_RECALLS]: RecallRequest[];
  }
}

// Kept beside the chat database, whose rows go when a chat is deleted or a backup restored.
const inTurn = createTurns();

const unanswered = async () => (await getAsyncStorageData(Constant.UNANSWERED_RECALLS)) ?? [];

/** Takes a message's request off the list, puts a new one on it if there is one, and gives the old. */
const replaceRequest = (messageId: string | undefined, request?: RecallRequest) =>
  inTurn(async () => {
    const requests = await unanswered();
    const others = requests.filter(({ recall }) => recall.MessageID !== messageId);
    const next = request ? [...others, request] : others;
    if (requests.length > 0 || request)
      await storeAsyncStorageData(Constant.UNANSWERED_RECALLS, next.length > 0 ? next : undefined);
    return requests.find(({ recall }) => recall.MessageID === messageId);
  });

/** Deletes an own message for everyone. The server's answer is what marks one that it has confirmed. */
export async function recallMessage(recall: Recall): Promise<void> {
  withdraw([recall.MessageID]);
  const { messagestatus } = await getChatContentByMessageId(recall.MessageID);
  const request = { recall, wasDelivered: messagestatus === ChatMessageStatus.DELIVERED };
  await replaceRequest(recall.MessageID, request);
  await carryOut(request);
}

async function carryOut({ recall, wasDelivered }: RecallRequest): Promise<void> {
  if (!wasDelivered) await handleRecallMessageResponse({ MessageID: recall.MessageID });
  if ("To" in recall) sendSocialChatRecallMessage(recall);
  else sendGroupTalkRecallMessage(recall);
}

/** Repeats what the server has not answered, perhaps since before the app was last ended. */
export async function repeatRecalls(): Promise<void> {
  const requests = await unanswered();
  withdraw(requests.map(({ recall }) => recall.MessageID));
  for (const request of requests) await carryOut(request);
}

export async function applyRecallAnswer(answer: SocketPacket): Promise<boolean> {
  await replaceRequest(answer.MessageID);
  return handleRecallMessageResponse(answer);
}

export async function refuseRecall(refusal: SocketPacket): Promise<void> {
  const request = await replaceRequest(refusal.MessageID);
  if (request?.wasDelivered) alertRefusal(refusal);
}
