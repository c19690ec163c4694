/*
 * Gathers everything about posts into one area: the seed, a profile field and the operations for
 * logged-in members. The larger groups are spread in from their own modules, and two small
 * operations are written here.
 */
import type { Area } from "../core/area";
import { postActions } from "./actions";
import { addressAt } from "./addresses";
import { commentOperations } from "./comments";
import { postLists } from "./lists";
import { getPost } from "./posts";
import { seedPosts } from "./seed";
import { postWriting } from "./writing";

export const area: Area = {
  seed: seedPosts,

  // Drafts and posts that wait or were turned down do not count.
  profileFields: ({ state, member }) => ({
    ownPostCount: state.posts.filter((post) => post.createBy === member.email && post.postStatus === "A")
      .length,
  }),

  postLogin: {
    ...postLists,
    ...postActions,
    ...postWriting,
    ...commentOperations,

    getAddressDetails({ body }) {
      const [latitude, longitude] = [body.number("latitude"), body.number("longitude")];
      return { latitude, longitude, ...addressAt(latitude, longitude) };
    },

    updateCmntPostViewHistory({ state, member, body }) {
      const post = getPost(state, body.number("postId"));
      // Each member is recorded once, however often the post is opened.
      if (!post.viewedBy.includes(member.email)) post.viewedBy.push(member.email);
      return {};
    },
  },
};
