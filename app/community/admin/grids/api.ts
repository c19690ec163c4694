/*
 * Loads the owned and the joined communities from the same landing service, and deletes or leaves
 * communities. The loaders return mapped rows with the next page, "unchanged" for an answer
 * without the list, or the falsy answer itself. The two changing calls tell the rest of the app
 * through `communityChanges` and `noteFollowing`, once the server has answered.
 */
import { type CommunityInfoBean, mapCommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { communityChanges, noteFollowing } from "@/community/model/communityChanges";
import type { LoadPage } from "@/components/lists/Page";
import { asList } from "@/core/json";
import { number } from "@/core/readFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { LandingInfoBody } from "@/posts/feed/api";

const NO_FEED = { trendingCommunityList: "N", postList: "N" } satisfies LandingInfoBody;

/** In place of a page number: all joined communities at once. */
export const ALL_PAGES = 0;

export const loadOwnCommunities: LoadPage<CommunityInfoBean> = async (page) => {
  const answer = await requestForScreen(WebServiceURL.GET_LANDING_INFO, {
    ...NO_FEED,
    ownerCommunityList: "Y",
    followingCommunityList: "N",
    page,
  });
  const owned = answer?.ownerCommunityList;
  if (!owned) return answer && "unchanged";
  // The next page is offered whatever the answer says about totals, even after an empty page.
  return { rows: asList(owned.community).map(mapCommunityInfoBean), next: page + 1 };
};

/** Owned ones included. A server may page them all the same; further pages load under the overlay. */
export const loadJoinedCommunities: LoadPage<CommunityInfoBean> = async (page) => {
  const body = { ...NO_FEED, followingCommunityList: "Y" } as const;
  const answer = await (page === ALL_PAGES
    ? requestForScreen(WebServiceURL.GET_LANDING_INFO, { ...body, skipFollowingPagination: 1 })
    : requestUnderOverlay(WebServiceURL.GET_LANDING_INFO, { ...body, page }));
  if (!answer?.followCommunityList) return answer && "unchanged";
  const { community, ...paging } = answer.followCommunityList;
  // Missing numbers count as 0, which ends the paging. A next page of 2 with a total of 3 goes on;
  // 3 of 3 stops.
  const [next = 0, totalPages = 0] = [number(paging.nextPage), number(paging.totalPages)];
  return { rows: asList(community).map(mapCommunityInfoBean), next: next < totalPages ? next : undefined };
};

export async function deleteCommunities(cmntIds: number[]) {
  const answer = await requestUnderOverlay(WebServiceURL.DELETE_COMMUNITY, { cmntIds, isForcedDelete: true });
  // Skipped without an answer, so a failed deletion leaves the community in place elsewhere.
  if (answer) for (const cmntId of cmntIds) communityChanges.noteGone(cmntId);
  return answer;
}

export async function unfollowCommunities(cmntIds: number[]) {
  const answer = await requestUnderOverlay(WebServiceURL.UNFOLLOW_COMMUNITY, { cmntIds });
  if (answer) for (const cmntId of cmntIds) noteFollowing({ cmntId }, false);
  return answer;
}
