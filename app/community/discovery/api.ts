import { type CommunityItem, readCommunities } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType } from "@/community/model/standing";
import { type LoadPage, type Page, serverOffsetPage } from "@/components/lists/Page";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestForScreen } from "@/core/webService/requestForScreen";

export interface CommunityCategory {
  categoryId: number;
  name?: string;
  image?: string;
}

export interface SuggestedCommunityGroup {
  categoryId?: number;
  categoryName?: string;
  communities?: CommunityItem[] | null;
}

interface FollowingCommunityGroup {
  /** The member's role in these communities. */
  categoryName?: string;
  communities?: CommunityItem[] | null;
}

export interface CommunityQuery {
  keyword?: string;
  categoryIds?: number[];
}

declare module "@/core/webService/operations" {
  interface Operations {
    listSuggestedCommunity: {
      body: { top?: boolean; type?: "FEATURED"; startIdx?: number };
      answer: { suggestedCommunities?: SuggestedCommunityGroup[] | null; nextStartIdx?: number | null };
    };
    listCommunityCategory: { body: { top?: boolean }; answer: { categories?: CommunityCategory[] | null } };
    search: {
      body: CommunityQuery & { type: "COMMUNITY"; startIdx: number };
      answer: { communityList?: SuggestedCommunityGroup[] | null; nextStartIdx?: number | null };
    };
    listFollowingCommunity: {
      body: NoBody;
      answer: { followingCommunities?: FollowingCommunityGroup[] | null };
    };
  }
}

export async function fetchCommunityPage(
  query: CommunityQuery,
  startIdx: number,
): Promise<Page<CommunityItem> | undefined> {
  const answer = await requestForScreen(WebServiceURL.SEARCH, { type: "COMMUNITY", startIdx, ...query });
  if (!answer) return undefined;
  const group = answer.communityList?.[0];
  return group
    ? serverOffsetPage(readCommunities(group.communities), answer.nextStartIdx ?? 1)
    : { rows: [] };
}

export async function fetchFeaturedPage(startIdx: number): Promise<Page<CommunityItem> | undefined> {
  const answer = await requestForScreen(WebServiceURL.LIST_SUGGESTED_COMMUNITY, {
    type: "FEATURED",
    startIdx,
  });
  if (!answer) return undefined;
  const group = answer.suggestedCommunities?.[0];
  return group ? serverOffsetPage(readCommunities(group.communities), answer.nextStartIdx) : { rows: [] };
}

/**
 * The member's communities: those they own, then those they administer, then those they follow. Their `role` is the
 * one under which the server lists them.
 */
export const fetchMemberships: LoadPage<CommunityItem> = async () => {
  const answer = await requestForScreen(WebServiceURL.LIST_FOLLOWING_COMMUNITY, {});
  const groups = answer?.followingCommunities;
  if (!groups) return answer && "unchanged";
  const { OWNER, ADMIN, FOLLOWER } = CommunityRoleType;
  const rows = [OWNER, ADMIN, FOLLOWER].flatMap((role) => {
    const communities = groups.find(({ categoryName }) => categoryName === role)?.communities;
    return readCommunities(communities).map((community) => ({ ...community, role }));
  });
  return { rows };
};
