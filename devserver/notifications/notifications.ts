import type { Community } from "../community/communities";
import { findMember } from "../core/members";
import { nextId, type State } from "../core/state";
import { now } from "../core/time";

/** Fields have their wire names, apart from `email`, which is the receiver's. */
export interface Notification {
  id: number;
  email: string;
  category: string;
  /** "%Initiator%" stands for the sender's name. */
  message: string;
  sender: string;
  read: "0" | "1";
  createDt: string;
  cmntId?: number;
  cmntStatus?: Community["cmntStatus"];
  /** Also the id of an event or a market item. */
  postId?: number;
  postStatus?: string;
  topicId?: number;
}

export type News = Omit<Notification, "id" | "email" | "read" | "createDt">;

declare module "../core/state" {
  interface State {
    notifications: Notification[];
  }
}

/**
 * Puts the news in the notification centre of each member but its sender and those who muted its
 * community. Gives those who got it.
 */
export function notify(state: State, emails: string[], news: News) {
  const hasMuted = (email: string) =>
    findMember(state, email)?.mutedCommunityIds?.some((id) => id === news.cmntId);
  const receivers = emails.filter((email) => email !== news.sender && !hasMuted(email));
  for (const email of receivers)
    state.notifications.push({ ...news, id: nextId(state), email, read: "0", createDt: now() });
  return receivers;
}
