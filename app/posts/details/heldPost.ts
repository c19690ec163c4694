import type { Breadcrumb, CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityPostStatusType, type PostStatus } from "@/posts/model/PostBean";
import type { LoadedPost } from "./api";
import type { ShownPost } from "./ShownPost";

/** What the details screen knows of its post. */
export interface HeldPost {
  post: ShownPost;
  community?: CommunityItem;
  /** The server's word; an opener's copy of the post may be out of date. */
  status: PostStatus;
  /** The server has yet to accept a change of the post's bookmark. */
  isBookmarking: boolean;
  allowComment: boolean;
  /** The loads that brought the post and its community. Menu and comments wait for the first. */
  loadCount: number;
}

export const holdPost = (post: ShownPost = {}): HeldPost => ({
  post,
  status: CommunityPostStatusType.APPROVED,
  isBookmarking: false,
  allowComment: false,
  loadCount: 0,
});

export function takeIn(held: HeldPost, { post, community }: LoadedPost): HeldPost {
  if (!post) return { ...held, community: community ?? held.community };

  // Media come out of the description, so a new description brings all of them or none.
  const { mediaImage: _images, coordinate: _place, mediaVideo: _video, ...withoutMedia } = held.post;
  return {
    ...held,
    post: { ...(post.postDesc === undefined ? held.post : withoutMedia), ...post },
    community,
    status: post.postStatus || held.status,
    allowComment: held.allowComment || community?.allowComment === "Y",
    loadCount: held.loadCount + (community ? 1 : 0),
  };
}

export function breadcrumbsOf({ post, community }: HeldPost): Breadcrumb[] {
  if (post.breadcrumbList) return post.breadcrumbList;
  const id = post.cmntId ?? community?.cmntId;
  const name = post.cmntTitle ?? community?.cmntTitle;
  return id === undefined ? [] : [{ id, name }];
}
