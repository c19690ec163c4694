import { currentSignIn, perSignIn } from "@/chat/engine/signIn";
import { logFailure } from "@/core/debugLog";
import { delay } from "@/core/delay";

const lastByRoom = perSignIn(() => new Map<string, Promise<unknown>>());

/**
 * Runs `announce` after the delay, but never before what was scheduled earlier for the same room.
 * So a message's download or recall cannot reach a screen ahead of the message.
 */
export function announceInOrder(roomId: string, delayMs: number, announce: () => void): void {
  const signIn = currentSignIn();
  const announced = Promise.all([lastByRoom().get(roomId), delayMs > 0 && delay(delayMs)])
    .then(() => signIn.ended || announce())
    .catch((error) => logFailure("announcement", error));
  lastByRoom().set(roomId, announced);
}
