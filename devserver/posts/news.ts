import type { MemberCall } from "../core/area";
import { notify } from "../notifications/notifications";
import type { Post } from "./posts";

export const POST_NEWS = {
  POST: "%Initiator% shared a new post.",
  LIKE: "%Initiator% liked your post.",
  POST_COMMENT: "%Initiator% commented on your post.",
} as const;

/** Tells the readers, by default the post's author, what the caller has just done. */
export function announce(
  { state, member }: MemberCall,
  category: keyof typeof POST_NEWS,
  { cmntId, postId, postStatus, createBy }: Post,
  readers = [createBy],
) {
  const message = POST_NEWS[category];
  notify(state, readers, { category, message, sender: member.email, cmntId, postId, postStatus });
}
