// All that the soak touches of one running app. Loading this module afresh is a cold start.
export { withDatabaseClosed } from "@/chat/database/chatDatabase";
export { addDatabaseAppStateListener } from "@/chat/database/closeInBackground";
export { createChatContent } from "@/chat/database/messages/messageInserts";
export { messagesMissingFiles } from "@/chat/database/messages/missingFiles";
export { addChatGroupData, getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
export { deleteMessage } from "@/chat/engine/outbound/deletions";
export { formAndSendMessage } from "@/chat/engine/outbound/formAndSendMessage";
export { recallMessage } from "@/chat/engine/outbound/recallRequests";
export {
  performCheckFailedSocketMessage,
  performSendFailedMsg,
  stopCheckFailedSocketMessage,
} from "@/chat/engine/outbound/resend";
export { roomFilePath } from "@/chat/engine/roomFiles";
export { resetChatEngine } from "@/chat/engine/signIn";
export { closeSocketConnection } from "@/chat/engine/socket/connection";
export { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
export { AppSession } from "@/core/AppSession";
export { eventBus } from "@/core/eventBus";
export { getAbsoluePathForFilePath } from "@/core/files/localFiles";
export { watchAppState } from "@/core/root/foregroundReturn";
export { registerChatHandlers } from "@/core/root/registerChatHandlers";
export { getAsyncStorageData } from "@/core/storage";
export { setAppState } from "@/platform/appState";
export { files } from "@/platform/files";
export * as disk from "@/platform/files/disk.node";
export * as keyValueStore from "@/platform/keyValueStore";
export * as secureStore from "@/platform/secureStore";
export { messagesIn } from "../chatRecords";
export { storeSignIn } from "../storeSignIn";
