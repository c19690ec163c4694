import { type Breadcrumb, readBreadcrumbs } from "@/community/model/CommunityInfoBean";
import type { ListedPost } from "@/posts/model/actions/api";
import { processSinglePostListMedia } from "@/posts/model/mediaSplit";
import { mapPostBean, type PostBean } from "@/posts/model/PostBean";

/** A post as the lists and the details screen hold it: media split off, community path kept. */
export interface ShownPost extends PostBean {
  breadcrumbList?: Breadcrumb[];
  isFavourite?: boolean;
}

export const mapShownPost = (post: ListedPost): ShownPost =>
  processSinglePostListMedia({
    ...mapPostBean(post),
    breadcrumbList: readBreadcrumbs(post.breadcrumbList),
    isFavourite: Boolean(post.isFavourite),
  });
