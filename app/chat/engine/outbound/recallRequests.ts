import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { handleRecallMessageResponse } from "@/chat/engine/inbound/recalls";
import { assertSignedIn, currentSignIn, type SignIn } from "@/chat/engine/signIn";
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

/** Takes off the list what an answer settles, which is everything if it names no message, and adds `request`. */
const settle = ({ MessageID }: Pick<SocketPacket, "MessageID">, request?: RecallRequest) =>
  inTurn(async () => {
    const requests = await unanswered();
    const settled = requests.filter(({ recall }) => !MessageID || recall.MessageID === MessageID);
    const left = [...requests.filter((other) => !settled.includes(other)), ...(request ? [request] : [])];
    if (settled.length > 0 || request)
      await storeAsyncStorageData(Constant.UNANSWERED_RECALLS, left.length > 0 ? left : undefined);
    return settled;
  });

/** Deletes an own message for everyone. The server's answer is what marks one that it has confirmed. */
export async function recallMessage(recall: Recall): Promise<void> {
  const signIn = currentSignIn();
  withdraw([recall.MessageID]);
  const { messagestatus } = await getChatContentByMessageId(recall.MessageID);
  const request = { recall, wasDelivered: messagestatus === ChatMessageStatus.DELIVERED };
  await settle(recall, request);
  await carryOut(request, signIn);
}

async function carryOut({ recall, wasDelivered }: RecallRequest, signIn: SignIn): Promise<void> {
  assertSignedIn(signIn);
  if (!wasDelivered) await handleRecallMessageResponse({ MessageID: recall.MessageID });
  assertSignedIn(signIn);
  if ("To" in recall) sendSocialChatRecallMessage(recall);
  else sendGroupTalkRecallMessage(recall);
}

/** Repeats what the server has not answered, perhaps since before the app was last ended. */
export async function repeatRecalls(): Promise<void> {
  const signIn = currentSignIn();
  const requests = await unanswered();
  assertSignedIn(signIn);
  withdraw(requests.map(({ recall }) => recall.MessageID));
  for (const request of requests) await carryOut(request, signIn);
}

export async function applyRecallAnswer(answer: SocketPacket): Promise<boolean> {
  // At once, since the message that it takes back may be about to be notified.
  const isApplied = await handleRecallMessageResponse(answer);
  if (isApplied) await settle(answer);
  return isApplied;
}

export async function refuseRecall(refusal: SocketPacket): Promise<void> {
  const requests = await settle(refusal);
  if (requests.some(({ wasDelivered }) => wasDelivered)) alertRefusal(refusal);
}
