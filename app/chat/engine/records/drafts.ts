/*
 * Holds the unsent text of rooms in a list on the session, with one entry per room, because
 * storing looks the room up before it changes, adds or drops an entry. Reading uses the same
 * lookup.
 */
import { AppSession } from "@/core/AppSession";

declare module "@/core/SessionState" {
  interface SessionTypes {
    chatroomDraftMessageList: { groupSeqId: string; messageText: string };
  }
}

const draftOf = (roomId: string) =>
  AppSession.getInstance().chatroomDraftMessageList.find((draft) => draft.groupSeqId === roomId);

/** Keeps a room's unsent text while the app runs. An empty text removes the draft. */
export function storeChatroomDraftMessage(roomId: string, text: string | undefined): void {
  const session = AppSession.getInstance();
  const drafts = session.chatroomDraftMessageList;
  const draft = draftOf(roomId);
  // Without a draft, `draft` is undefined and the filter keeps the whole list.
  if (!text) session.setChatroomDraftMessageList(drafts.filter((other) => other !== draft));
  else if (draft) draft.messageText = text.trim();
  else session.setChatroomDraftMessageList([{ groupSeqId: roomId, messageText: text.trim() }, ...drafts]);
}

export const retrieveChatroomDraftMessage = (roomId: string): string => draftOf(roomId)?.messageText ?? "";
