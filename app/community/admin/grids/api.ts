import { type CommunityInfoBean, mapCommunityInfoBean } from "@/community/home/CommunityInfoBean";
import { openEndedPage, type Page } from "@/components/pagedList/Page";
import { AppSession } from "@/core/AppSession";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest, requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { LandingInfoBody } from "@/landing/api";

const NO_FEED = { trendingCommunityList: "N", postList: "N" } satisfies LandingInfoBody;

/** In place of a page number: all joined communities at once. */
export const ALL_PAGES = 0;

export async function loadOwnCommunities(page: number): Promise<Page<CommunityInfoBean> | undefined> {
  const answer = await checkedRequest(WebServiceURL.GET_LANDING_INFO, {
    ...NO_FEED,
    ownerCommunityList: "Y",
    followingCommunityList: "N",
    page,
  });
  const owned = answer?.ownerCommunityList;
  return openEndedPage(owned ? { list: (owned.community ?? []).map(mapCommunityInfoBean) } : undefined, page);
}

/** Owned ones included. A server may page them all the same; further pages load under the overlay. */
export async function loadJoinedCommunities(page: number): Promise<Page<CommunityInfoBean> | undefined> {
  const body = { ...NO_FEED, followingCommunityList: "Y" } as const;
  const answer = await (page === ALL_PAGES
    ? checkedRequest(WebServiceURL.GET_LANDING_INFO, { ...body, skipFollowingPagination: 1 })
    : requestUnderOverlay(WebServiceURL.GET_LANDING_INFO, { ...body, page }));
  if (!answer?.followCommunityList) return undefined;
  const { community, nextPage, totalPages } = answer.followCommunityList;
  return {
    rows: (community ?? []).map(mapCommunityInfoBean),
    next: nextPage && totalPages && nextPage < totalPages ? nextPage : undefined,
  };
}

export async function deleteCommunities(cmntIds: number[]) {
  const answer = await requestUnderOverlay(WebServiceURL.DELETE_COMMUNITY, { cmntIds, isForcedDelete: true });
  // The home feed would otherwise go on showing the community and its posts.
  if (answer) AppSession.getInstance().setRefreshLandingInfo(true);
  return answer;
}

export const unfollowCommunities = (cmntIds: number[]) =>
  requestUnderOverlay(WebServiceURL.UNFOLLOW_COMMUNITY, { cmntIds });
