/*
 * Shows an action sheet whose one entry starts a private chat with a post's author. The chat
 * starts only when that entry is pressed, and then runs in the background.
 */
import { customStartChatting } from "@/chat/engine/privateChat/privateRooms";
import { showActionSheet } from "@/core/actionSheet";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import type { PostBean } from "@/posts/model/PostBean";
import { authorOf, isOwnPost } from "./postRights";

/** A tap on the author's name. It does nothing on the user's own post. */
export function offerChatWithAuthor(post: PostBean): void {
  const userEmailAddress = authorOf(post);
  // Without an author address there is nobody to chat with, so no sheet opens.
  if (!userEmailAddress || isOwnPost(post)) return;
  const startChat = () =>
    customStartChatting({ userEmailAddress, userAvatar: post.avatar, userDisplayName: post.displayName });
  showActionSheet({
    title: translate("Please select an action"),
    options: [{ text: translate("Start Chat"), onPress: () => inBackground("start chat", startChat) }],
  });
}
