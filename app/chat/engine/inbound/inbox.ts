import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { CHUNK_SIZE } from "@/chat/database/statements";
import { currentSignIn, perSignIn, type SignIn } from "@/chat/engine/signIn";
import { isMessageId } from "@/chat/protocol/mediaNames";
import { logFailure, writeLog } from "@/core/debugLog";
import { type Arrival, storeArrivals } from "./storeArrivals";

/** As many as one statement takes. They share a transaction, and a phone deciphers them in some 50 ms. */
const BATCH_SIZE = CHUNK_SIZE;

interface Batch {
  arrivals: Arrival[];
  /** The ids that are in the database once this batch has had its turn. */
  stored: Promise<Set<string>>;
  hasStarted: boolean;
}

const lastBatchByRoom = perSignIn(() => new Map<string, Batch>());

/** Every message of this sign-in by id, with how storing it ends. */
const seen = perSignIn(() => new Map<string, Promise<boolean>>());

/**
 * Takes a message from the socket or a push. A room's messages are stored in arrival order, and those
 * that come in a burst share one transaction. True means that the message is safely stored, now or earlier, or that
 * it never will be: its id could lead to another message's row and files.
 */
export function receiveMessage(arrival: Arrival): Promise<boolean> {
  const { seqid: id } = arrival.row;
  if (!isMessageId(id)) return Promise.resolve(true);
  const outcomes = seen();
  const earlier = outcomes.get(id);
  if (earlier) {
    writeLog(`GROUPTALKUTIL - type ${arrival.packet.ProtocolType} duplicate messageID`);
    return earlier;
  }

  const batch = openBatchFor(arrival.row);
  batch.arrivals.push(arrival);
  const outcome = batch.stored.then((ids) => {
    // Forgotten, so that the server's redelivery gets another try.
    if (!ids.has(id)) outcomes.delete(id);
    return ids.has(id);
  });
  outcomes.set(id, outcome);
  return outcome;
}

/** Completes when the messages that have reached the room so far are dealt with. */
export async function inboxEmptied(roomId: string): Promise<void> {
  await lastBatchByRoom().get(roomId)?.stored;
}

function openBatchFor({ chatgroupseqid: roomId }: ChatContentBean): Batch {
  const batches = lastBatchByRoom();
  const last = batches.get(roomId);
  if (last && !last.hasStarted && last.arrivals.length < BATCH_SIZE) return last;

  const signIn = currentSignIn();
  const batch: Batch = {
    arrivals: [],
    hasStarted: false,
    stored: Promise.resolve(last?.stored)
      .then(() => run(batch, signIn))
      .finally(() => batches.get(roomId) === batch && batches.delete(roomId)),
  };
  batches.set(roomId, batch);
  return batch;
}

async function run(batch: Batch, signIn: SignIn): Promise<Set<string>> {
  batch.hasStarted = true;
  const outcomes = seen();
  try {
    // A push's download often fails in the background. Forgotten, the socket's copy fetches the file again.
    return await storeArrivals(batch.arrivals, signIn, (id) => outcomes.delete(id));
  } catch (error) {
    logFailure("storing received messages", error);
    return new Set();
  }
}
