/*
 * Works out whose post it is and which menu entries the signed-in user gets for it. The author's
 * address, normalised from the stored identifier, is compared with the user's own; that result,
 * the standing in the community and profile settings then decide each entry.
 */
import { managesCommunity } from "@/community/model/standing";
import { AppSession } from "@/core/AppSession";
import { convertJIDtoValidEmail } from "@/core/text/chatIdentifier";
import {
  getMyEmailAddress,
  getUserProfileConfigListValueWith,
  hasPartnerAssistant,
} from "@/core/user/currentUser";
import type { PostBean } from "@/posts/model/PostBean";

export type PostAction = "Edit Post" | "Delete Post" | "Share" | "Copy Link" | "Report" | "Add To Note";

/** Older posts name their author by chat identifier. */
export const authorOf = (post: PostBean) => convertJIDtoValidEmail(post.createBy ?? "");

/**
 * The check for an empty author keeps a post without one from matching a user whose own address is
 * empty too.
 */
export const isOwnPost = (post: PostBean) => authorOf(post) !== "" && authorOf(post) === getMyEmailAddress();

/** What the signed-in user may do with the post, in the menu's order. */
export function getPostActions(post: PostBean, community = post.communityInfo): PostAction[] {
  const isOwn = isOwnPost(post);
  const moderates = managesCommunity(community) || AppSession.getInstance().isSuperUser;
  // Each entry is paired with its condition, and the order here is the order of the menu. A
  // moderator who is not the author gets "Delete Post" but not "Edit Post".
  const offers: [PostAction, boolean][] = [
    ["Edit Post", isOwn],
    ["Delete Post", isOwn || moderates],
    ["Share", community?.allowShare === "Y"],
    ["Report", !isOwn && getUserProfileConfigListValueWith("showReportButton") === "Y"],
    ["Add To Note", hasPartnerAssistant()],
  ];
  return offers.filter(([, isOffered]) => isOffered).map(([action]) => action);
}
