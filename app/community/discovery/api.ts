/*
 * Requests lists of communities from the server and turns the answers into rows for the lists. The
 * communities come in groups, which `readGroups` brings into one shape. The two paged requests
 * take the first group only, while the memberships are put together from the groups of three
 * roles. When a request brings no answer, that is handed on as it is, so it cannot be mistaken for
 * an empty page.
 */
import { type CommunityItem, readCommunities } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType } from "@/community/model/standing";
import { type LoadPage, type PageAnswer, serverOffsetPage } from "@/components/lists/Page";
import { readList, type ServerList, type ServerNumber } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestForScreen } from "@/core/webService/requestForScreen";

export interface CommunityCategory {
  categoryId: number;
  name?: string;
  image?: string;
}

/**
 * A group as the server sends it, where each field may be absent.
 */
interface GroupOnWire {
  categoryId?: number;
  /** For the member's own communities, their role in them. */
  categoryName?: string;
  communities?: ServerList<CommunityItem>;
}

/**
 * A group after `readGroups`: `communities` is now a plain array, so users can map over it without
 * a check.
 */
export interface SuggestedCommunityGroup extends GroupOnWire {
  communities: CommunityItem[];
}

export interface CommunityQuery {
  keyword?: string;
  categoryIds?: number[];
}

/**
 * Adds these operations to the shared interface, which ties each request body to the type of its
 * answer.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    listSuggestedCommunity: {
      body: { top?: boolean; type?: "FEATURED"; startIdx?: number };
      answer: { suggestedCommunities?: ServerList<GroupOnWire>; nextStartIdx?: ServerNumber };
    };
    listCommunityCategory: {
      body: { top?: boolean };
      answer: { categories?: ServerList<CommunityCategory> };
    };
    search: {
      body: CommunityQuery & { type: "COMMUNITY"; startIdx: number };
      answer: { communityList?: ServerList<GroupOnWire>; nextStartIdx?: ServerNumber };
    };
    listFollowingCommunity: {
      body: NoBody;
      answer: { followingCommunities?: ServerList<GroupOnWire> };
    };
  }
}

/** Given the answer too, the communities take over its mark (`core/recordChanges`). */
export const readGroups = (list: ServerList<GroupOnWire> | undefined, answer?: object) =>
  readList(list)?.map(
    (group): SuggestedCommunityGroup => ({
      ...group,
      communities: readCommunities(group.communities, answer),
    }),
  );

/** The first group holds them all. */
const firstOf = (list: ServerList<GroupOnWire> | undefined) => readGroups(list)?.[0]?.communities ?? [];

export async function fetchCommunityPage(
  query: CommunityQuery,
  startIdx: number,
): Promise<PageAnswer<CommunityItem>> {
  const answer = await requestForScreen(WebServiceURL.SEARCH, { type: "COMMUNITY", startIdx, ...query });
  // Without a `nextStartIdx` the page is built with 1, whereas the featured list below passes the
  // missing value on.
  return answer && serverOffsetPage(firstOf(answer.communityList), answer.nextStartIdx ?? 1);
}

export async function fetchFeaturedPage(startIdx: number): Promise<PageAnswer<CommunityItem>> {
  const answer = await requestForScreen(WebServiceURL.LIST_SUGGESTED_COMMUNITY, {
    type: "FEATURED",
    startIdx,
  });
  return answer && serverOffsetPage(firstOf(answer.suggestedCommunities), answer.nextStartIdx);
}

/**
 * The member's communities: those they own, then those they administer, then those they follow. Their `role` is the
 * one under which the server lists them.
 */
export const fetchMemberships: LoadPage<CommunityItem> = async () => {
  const answer = await requestForScreen(WebServiceURL.LIST_FOLLOWING_COMMUNITY, {});
  const groups = readGroups(answer?.followingCommunities);
  // An answer without a list of groups is reported as "unchanged", not as zero rows; a missing
  // answer is returned as it is.
  if (!groups) return answer && "unchanged";
  const { OWNER, ADMIN, FOLLOWER } = CommunityRoleType;
  // The order of this array decides the order of the rows, whatever order the groups arrive in: a
  // follower group with 7 ahead of an owner group with 3 still gives 3, then 7. A role without a
  // group adds no rows.
  const rows = [OWNER, ADMIN, FOLLOWER].flatMap((role) => {
    const communities = groups.find(({ categoryName }) => categoryName === role)?.communities ?? [];
    // `role` comes after the spread so that it replaces one the community already carries.
    return communities.map((community) => ({ ...community, role }));
  });
  return { rows };
};
