import { type GroupTalkParticipant, readParticipant, type SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { eventBus } from "@/core/eventBus";
import { handlers } from "@/core/handlers";

const LOOKUP_LIMIT_MS = 5_000;
const { REQUEST_USER_INFO } = SOCKET_RECEIVED_DATA_TYPE;

interface Lookup {
  email: string;
  end(user?: GroupTalkParticipant): void;
}

/** Oldest first. */
const waiting = new Set<Lookup>();

function lookupsAnsweredBy({ Email }: SocketPacket): Lookup[] {
  if (!Email) return [...waiting].slice(0, 1);
  return [...waiting].filter(({ email }) => email.toLowerCase() === Email.toLowerCase());
}

eventBus.on(SOCKET_EMIT.ON_RECEIVE_USER_INFO, (answer) => {
  for (const lookup of lookupsAnsweredBy(answer)) {
    // The caller reads the contact back under the spelling that it asked for.
    lookup.end({ ...readParticipant(answer), Email: lookup.email });
  }
});

eventBus.on(SOCKET_EMIT.SOCKET_HIT_ERROR, (error) => {
  if (typeof error === "string") for (const lookup of [...waiting]) lookup.end();
  else if (error.ProtocolType === REQUEST_USER_INFO)
    for (const lookup of lookupsAnsweredBy(error)) lookup.end();
});

/** Asks the chat server about a user. Gives nothing on a refusal, a lost connection or five seconds of silence. */
export function requestUserInfoFromSocket(email: string): Promise<GroupTalkParticipant | undefined> {
  return new Promise((resolve) => {
    const lookup: Lookup = {
      email,
      end(user) {
        clearTimeout(limit);
        waiting.delete(lookup);
        resolve(user);
      },
    };
    const limit = setTimeout(() => lookup.end(), LOOKUP_LIMIT_MS);
    waiting.add(lookup);
    handlers.sendObjectToSocketWithPrototype?.(REQUEST_USER_INFO, { Email: email });
  });
}
