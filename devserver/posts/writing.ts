/*
 * Creates, edits, reviews and saves posts on behalf of the calling member. A new post enters the
 * list through addPost as a draft, and setStatus is where it gets another status and where a pin
 * passes from one post to the next. The operations make their checks before they change a post, so
 * the order of their steps matters.
 */
import { canModerate, getCommunity, membershipsOf, roleOf } from "../community/communities";
import type { MemberCall } from "../core/area";
import type { Fields } from "../core/Fields";
import { found, Refusal } from "../core/Refusal";
import { nextId } from "../core/state";
import { now } from "../core/time";
import { removePost } from "./actions";
import { postUuid } from "./demoPosts";
import { announce } from "./news";
import { getPost, type Post, type PostContent } from "./posts";

/**
 * Absent fields come back as defaults, not as gaps, so an edit replaces the whole content. A new
 * post and an edit name their title and text differently, hence the two parameters.
 */
function readContent(body: Fields, titleField: string, textField: string): PostContent {
  return {
    postType: body.has("postType") ? body.oneOf("postType", ["SHORT", "ARTICLE"]) : undefined,
    postTitle: body.text(titleField, ""),
    postDesc: body.text(textField, ""),
    postDescExtra: body.text("postDescExtra", ""),
    additionalText: body.text("additionalText", ""),
    additionalTextFlag: body.has("additionalText"),
    webUrl: body.text("webUrl", ""),
    webUrlCaption: body.text("webUrlCaption", ""),
    webUrlType: body.text("webUrlType", ""),
  };
}

/** Adds a draft, which publishing then gives its status. */
function addPost({ state, member, body }: MemberCall, cmntId: number): Post {
  const postId = nextId(state);
  const post: Post = {
    ...readContent(body, "title", "desc"),
    postId,
    uuid: postUuid(postId),
    cmntId,
    postStatus: "V",
    createBy: member.email,
    createDt: now(),
    top: body.number("top", 0),
    remark: "",
    likedBy: [],
    viewedBy: [],
  };
  state.posts.push(post);
  return post;
}

function namedDraft({ state, member, body }: MemberCall): Post | undefined {
  // Naming no draft is allowed. An id that does not belong to a draft of the caller's own reaches
  // found as undefined and is refused.
  if (!body.has("postSaveId")) return undefined;
  const draft = state.posts.find(
    ({ postId, postStatus, createBy }) =>
      postId === body.number("postSaveId") && postStatus === "V" && createBy === member.email,
  );
  return found(draft, "draft");
}

function needsApproval({ state, member }: MemberCall, cmntId: number): boolean {
  const { postApproval, postApprovalAdmin } = getCommunity(state, cmntId);
  // A follower's post waits where postApproval is "Y", an administrator's where postApprovalAdmin
  // is. Other roles do not wait, nor does someone without a role.
  const role = roleOf(state, cmntId, member.email);
  return (role === "Follower" && postApproval === "Y") || (role === "Admin" && postApprovalAdmin === "Y");
}

/** A community has one pinned post. One that waits for approval takes the place only when it gets it. */
function setStatus({ state }: MemberCall, post: Post, postStatus: Post["postStatus"]) {
  // Stored before the early return, since any status must be kept, while just an approved post
  // with top 1 unpins others. Approving one in lakeside sets the top of the seeded welcome post
  // back to 0.
  post.postStatus = postStatus;
  if (postStatus !== "A" || post.top !== 1) return;
  for (const other of state.posts) {
    if (other !== post && other.cmntId === post.cmntId && other.postStatus === "A") other.top = 0;
  }
}

function readPushFlag({ state, member, body }: MemberCall, cmntId: number) {
  const pushFlag = body.oneOf("pushFlag", ["0", "1"], "0");
  if (pushFlag === "1" && !canModerate(state, cmntId, member))
    throw new Refusal("Only owners and administrators can notify followers.");
  return pushFlag;
}

function createNewCmntPost(call: MemberCall) {
  const { state, member, body } = call;
  const { cmntId, anyoneCanPost } = getCommunity(state, body.number("cmntId"));
  const mayPost =
    canModerate(state, cmntId, member) || (anyoneCanPost === "Y" && roleOf(state, cmntId, member.email));
  if (!mayPost) throw new Refusal("You may not post in this community.");
  // Read for its check alone: it has no default here, so a missing desc is refused, where
  // readContent would accept it.
  body.text("desc");
  const pushFlag = readPushFlag(call, cmntId);
  // Looked up before addPost, so that a wrong postSaveId leaves no new post behind. The published
  // post gets its own id and the request's content, and the draft is removed afterwards.
  const draft = namedDraft(call);

  const post = Object.assign(addPost(call, cmntId), { pushFlag });
  setStatus(call, post, needsApproval(call, cmntId) ? "P" : "A");
  if (draft) removePost(state, draft);
  if (pushFlag === "1" && post.postStatus === "A")
    announce(
      call,
      "POST",
      post,
      membershipsOf(state, cmntId).map(({ email }) => email),
    );
  return { postId: post.postId };
}

function editPost(call: MemberCall, post: Post) {
  const { member, body } = call;
  if (post.createBy !== member.email) throw new Refusal("Only its author can edit a post.");
  Object.assign(post, readContent(body, "postTitle", "postDescription"), {
    pushFlag: readPushFlag(call, post.cmntId),
    top: body.number("top", 0),
    modifyDt: now(),
  });
  // An edit by someone whose posts need approval sends even an approved post back to "P".
  // Otherwise the status stays, yet setStatus still runs so that a new pin replaces the old one.
  setStatus(call, post, needsApproval(call, post.cmntId) ? "P" : post.postStatus);
}

function moderatePost(call: MemberCall, post: Post) {
  const { state, member, body } = call;
  if (!canModerate(state, post.cmntId, member)) throw new Refusal("You may not review this post.");
  if (post.postStatus !== "P") throw new Refusal("This post has already been reviewed.");
  const verdict = body.oneOf("postStatus", ["A", "R"]);
  const remark = body.text("remark", "");
  // Tested before setStatus, so a refused verdict leaves the post pending.
  if (verdict === "R" && !remark) throw new Refusal("A rejection needs a reason.");
  setStatus(call, post, verdict);
  post.remark = remark;
}

/** With content it is the author's edit, without it a moderator's verdict. */
function modifyCmntPost(call: MemberCall) {
  const post = getPost(call.state, call.body.number("postId"));
  // A draft is answered as if no such post existed, since drafts are changed through savePost.
  found(post.postStatus === "V" ? undefined : post, "post");
  (call.body.has("postDescription") ? editPost : moderatePost)(call, post);
  return {};
}

function savePost(call: MemberCall) {
  const { state, body } = call;
  const draft = namedDraft(call);
  if (body.oneOf("postStatus", ["V", "X"], "V") === "X") {
    removePost(state, found(draft, "draft"));
    return {};
  }
  // The request's community wins, then the draft's own, then 0 for none. A sent id is looked up
  // first, so that a draft does not store an unknown one.
  const cmntId = body.has("cmntId")
    ? getCommunity(state, body.number("cmntId")).cmntId
    : (draft?.cmntId ?? 0);
  if (!draft) return { postSaveId: addPost(call, cmntId).postId };
  // Updated in place: the draft keeps its id, uuid and creation date.
  Object.assign(draft, readContent(body, "title", "desc"), { cmntId, top: body.number("top", 0) });
  return { postSaveId: draft.postId };
}

export const postWriting = { createNewCmntPost, modifyCmntPost, savePost };
