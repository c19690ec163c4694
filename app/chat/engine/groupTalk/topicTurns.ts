import { inboxEmptied } from "@/chat/engine/inbound/inbox";
import { assertSignedIn, currentSignIn, perSignIn, type SignIn } from "@/chat/engine/signIn";
import type { SocketPacket } from "@/chat/protocol/packet";
import { PacketStatus } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { logFailure } from "@/core/debugLog";
import { createTurns } from "@/platform/support/turns";

const inTurn = createTurns();

/**
 * Applies the answers about talks one at a time. Two that overlapped would both find a room missing
 * and write its notices twice. A failure is logged and gives false.
 */
export function inTopicTurn(apply: (signIn: SignIn) => Promise<void>): Promise<boolean> {
  const signIn = currentSignIn();
  return inTurn(async () => {
    try {
      assertSignedIn(signIn);
      await apply(signIn);
      return true;
    } catch (error) {
      logFailure("applying a group-talk answer", error);
      return false;
    }
  });
}

/**
 * The same for an answer about one talk, after the messages that came before it. Stored later, one of them would
 * bring back a room that the member has just left.
 */
export function inTurnAfterMessages(
  { TopicID = 0 }: SocketPacket,
  apply: (signIn: SignIn) => Promise<void>,
): Promise<boolean> {
  const earlierMessages = inboxEmptied(formGroupTalkTopicID(TopicID));
  return inTopicTurn(async (signIn) => {
    await earlierMessages;
    assertSignedIn(signIn);
    await apply(signIn);
  });
}

/** Makes the handler of an answer that can come twice, by socket and by push, and must count once. */
export function appliedOnce(apply: (answer: SocketPacket, signIn: SignIn) => Promise<void>) {
  const appliedIds = perSignIn(() => new Set<string | undefined>());
  return (answer: SocketPacket): Promise<boolean> =>
    inTurnAfterMessages(answer, async (signIn) => {
      const applied = appliedIds();
      if (answer.Status !== PacketStatus.SUCCESS || applied.has(answer.MessageID)) return;
      await apply(answer, signIn);
      // An answer without an id is never a repeat.
      if (answer.MessageID) applied.add(answer.MessageID);
    });
}
