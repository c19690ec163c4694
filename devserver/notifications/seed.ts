/*
 * Rebuilds the notification list from the posts and join requests that are already in the state,
 * so those must be seeded first. `newsOfPost` decides who hears what, and `add` turns each piece
 * of news into a record with an id and a read mark.
 */
import { COMMUNITY } from "../community/demoCommunities";
import type { State } from "../core/state";
import { ago, HOUR } from "../core/time";
import { DEMO } from "../members/demoMembers";
import { POST_NEWS } from "../posts/news";
import type { Post } from "../posts/posts";
import type { News, Notification } from "./notifications";

const { amira, ben, chloe, farid, superUser } = DEMO;
const UNREAD_HOURS = 24;

/** Who is told what about a demo post. */
function newsOfPost({ postId, postStatus, cmntId, createBy, likedBy }: Post): [string, News][] {
  const about = (category: string, sender: string, message: string) => ({
    category,
    sender,
    message,
    cmntId,
    postId,
    postStatus,
  });
  if (postStatus === "R") return [[createBy, about("REJECTED", superUser, "Your post was not approved.")]];
  if (postStatus !== "A") return [];
  // Only Lakeside's followers hear of new posts, and an author isn't told of their own.
  const readers =
    cmntId === COMMUNITY.lakeside ? [amira, ben, chloe].filter((email) => email !== createBy) : [];
  // Just the first liker counts: a post with three likes gives its author one notification.
  return [
    ...readers.map((email): [string, News] => [email, about("POST", createBy, POST_NEWS.POST)]),
    ...likedBy.slice(0, 1).map((liker): [string, News] => [createBy, about("LIKE", liker, POST_NEWS.LIKE)]),
  ];
}

export function seedNotifications(state: State) {
  state.notifications = [];
  const add = (email: string, news: News, createDt: string) => {
    // Texts are compared here, which relies on both having the same sortable form. News from 30
    // hours ago starts as read, the tip from 4 hours ago as unread.
    const read: Notification["read"] = createDt < ago(UNREAD_HOURS * HOUR) ? "1" : "0";
    // The list was emptied above and only grows here, so the ids run 1, 2, 3 without gaps.
    state.notifications.push({ ...news, id: state.notifications.length + 1, email, read, createDt });
  };

  for (const post of state.posts)
    for (const [email, news] of newsOfPost(post)) add(email, news, post.createDt);
  for (const { cmntId, email, createDt } of state.joinRequests) {
    if (cmntId !== COMMUNITY.garden) continue;
    const message = "%Initiator% asked to follow your community.";
    add(amira, { category: "COMMUNITY_JOIN_APPROVAL", cmntId, sender: email, message }, createDt);
  }
  const tip = "Pin the communities that you visit most, and they will lead your news feed.";
  add(amira, { category: "GENERAL", sender: superUser, message: tip }, ago(4 * HOUR));
  const message = "%Initiator% created a community that waits for your approval.";
  add(
    superUser,
    { category: "COMMUNITY", cmntId: COMMUNITY.awaitingReview, cmntStatus: "P", sender: farid, message },
    ago(HOUR),
  );
}
