/*
 * Connects a hosted page to the chat side of the app: it reports the socket's state, passes
 * messages to the chat server, and opens private chats or phone calls. The page's data is read
 * through tolerant helpers, and a missing user id or number makes the action do nothing.
 */
import { customStartChatting } from "@/chat/engine/privateChat/privateRooms";
import { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { asRecord, asText } from "@/core/json";
import { openURLSchemeWithCallback } from "@/core/links/openLink";
import { answers, type CommandCall, type CommandFamily } from "./Command";
import { offerChoice } from "./offerChoice";

const isConnected = () => AppSession.getInstance().socketIsConnected;

async function openPrivateChat(userId: string, phoneNo = ""): Promise<void> {
  if (userId) await customStartChatting({ userEmailAddress: userId, userDisplayName: userId, phoneNo });
}

function callOrMessage({ data }: CommandCall) {
  if (!data) return undefined;
  const recipientInfo = asRecord(data);
  const { option } = recipientInfo;
  const number = asText(recipientInfo.mobileNumber);
  // The keys serve twice: as the option names a page may send and as the labels offered to the
  // member.
  const actions = {
    Call: () => number && openURLSchemeWithCallback(`tel: ${number}`),
    Message: () => openPrivateChat(asText(recipientInfo.userID), number),
  };
  // A page that names a known option gets it at once. With any other value the member chooses from
  // both.
  return option === "Call" || option === "Message" ? actions[option]() : offerChoice(actions);
}

/** The chat server, and other members. */
export const chatCommands: CommandFamily = {
  bare: { GET_SOCKET_CONNECTION_STATUS: answers(isConnected) },
  json: {
    // The whole message goes to the server, not just its data. Without a connection the page is
    // answered at once with status "0" instead of waiting for a reply.
    GET_SOCKET_DETAIL({ message, answerRaw }) {
      if (isConnected()) sendObjectToSocketWithPrototype(SOCKET_RECEIVED_DATA_TYPE.WEBVIEW, message);
      else answerRaw({ data: "", status: "0" });
    },
    CLOSE_TRANSPARENT_WEBVIEW: ({ data }) =>
      eventBus.emitByName(SOCKET_EMIT.ON_CLOSE_TRANSPARENT_WEBVIEW_CHAT, data),
    RETRIEVE_CHAT_RECIPIENT_INFO: ({ data }) => openPrivateChat(asText(asRecord(data).userID)),
    RECIPIENT_CHAT_OPTION: callOrMessage,
  },
};
