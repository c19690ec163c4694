/*
 * Looks up, searches and suggests communities, lists where a member may create something, and
 * gathers the community handlers into one area for the server. A call is narrowed to communities
 * by the shared helpers, cut to a page or a limit, and then turned into wire form, so the wire
 * conversion runs just for what is sent. The handlers written here read the state without changing
 * it; changes are made in the handlers that are spread into postLogin.
 */
import type { Area, MemberCall } from "../core/area";
import { pageOf, pageSizeOf, sliceFrom } from "../core/paging";
import { Refusal } from "../core/Refusal";
import {
  activeCommunities,
  canModerate,
  joinedCommunities,
  matchesKeyword,
  mostFollowedFirst,
  otherCommunities,
  ownedCommunities,
  pathTo,
} from "./communities";
import { communitiesToWire, treeToWire } from "./communityToWire";
import { discoveryHandlers } from "./discovery";
import { followOtherpplCommunity } from "./follow";
import { manageHandlers } from "./manage";
import { membershipHandlers } from "./membership";
import { seedCommunities } from "./seed";

const SEARCH_PACKET = 104;
const TOP_CATEGORIES = 6;
const SUGGESTED_PER_CATEGORY = { carousel: 1, top: 4 };
// The search screen never asks for a second page.
const SEARCH_PAGE_SIZE = 50;

/** One community by id or uuid. Until it is approved, only those who run or review it can see it. */
function lookUp(call: MemberCall) {
  const { state, member, body } = call;
  // A uuid takes precedence when both are sent.
  const community = state.communities.find(({ cmntId, uuid }) =>
    body.has("uuid") ? uuid === body.text("uuid") : cmntId === body.number("cmntId"),
  );
  // The caller must ask for the status that the community has, and "A" is assumed. A pending one
  // therefore stays hidden even from its owner unless "P" is sent. An unknown id gives undefined
  // here and ends in the same refusal as a hidden community, so the answer doesn't tell the two
  // apart.
  const visible =
    community?.cmntStatus === body.text("cmntStatus", "A") &&
    (community.cmntStatus === "A" || canModerate(state, community.cmntId, member));
  if (visible) return { searchList: communitiesToWire(call, [community]), totalPages: 1 };
  const message = "This community is no longer available.";
  throw new Refusal(message, { responseMsg: [message] });
}

function searchOtherCmnt(call: MemberCall) {
  const { state, body } = call;
  // The order of these checks sets the precedence: a single community, then a tree below a parent,
  // then a search by tag. A call that sends cmntId and parentCmntId gets the single community.
  if (body.has("uuid") || body.has("cmntId")) return lookUp(call);
  if (body.has("parentCmntId")) return { searchList: treeToWire(call, body.number("parentCmntId")) };
  const matches = activeCommunities(state).filter((entry) =>
    matchesKeyword(entry, body.text("searchTag", "")),
  );
  const { items, totalPages } = pageOf(matches, body.number("startIdx", 0), SEARCH_PAGE_SIZE);
  return { searchList: communitiesToWire(call, items), totalPages };
}

function listSuggestedCommunity(call: MemberCall) {
  const { state, member, body } = call;
  // Both branches below cut from this order, so the most followed communities are the ones that
  // survive a limit.
  const candidates = mostFollowedFirst(state, otherCommunities(state, member));
  if (body.text("type", "") === "FEATURED") {
    const { items, nextStartIdx } = sliceFrom(candidates, body.number("startIdx", 0), pageSizeOf(state));
    return {
      suggestedCommunities: [{ categoryName: "Featured", communities: communitiesToWire(call, items) }],
      nextStartIdx,
    };
  }

  // A member without interests is offered all categories rather than none.
  const interests = member.interestCategoryIds ?? [];
  const limit = SUGGESTED_PER_CATEGORY[body.flag("top", false) ? "top" : "carousel"];
  const groups = state.categories
    .filter(({ categoryId }) => interests.length === 0 || interests.includes(categoryId))
    .map(({ categoryId, name }) => {
      // By first category only, so that no community is suggested twice.
      const ofCategory = candidates.filter(({ categoryIds }) => categoryIds[0] === categoryId);
      return {
        categoryId,
        categoryName: name,
        communities: communitiesToWire(call, ofCategory.slice(0, limit)),
      };
    });
  // Filtered after the cut, so a category in which the member can join nothing leaves no empty
  // heading.
  return { suggestedCommunities: groups.filter(({ communities }) => communities.length > 0) };
}

/** Where the member may create a post ("P"), an event ("E") or a group talk ("GT"). */
function listPostCreationCommunity(call: MemberCall) {
  const { state, member, body } = call;
  // Moderators may create in all three modes. Followers may post or start a group talk where
  // anyoneCanPost is "Y", but cannot create events.
  const mode = body.oneOf("searchMode", ["P", "E", "GT"]);
  const parentId = body.number("parentCmntId", 0);
  const allowed = joinedCommunities(state, member).filter(
    (community) =>
      (canModerate(state, community.cmntId, member) || (mode !== "E" && community.anyoneCanPost === "Y")) &&
      (!parentId || pathTo(state, community).some(({ cmntId }) => cmntId === parentId)) &&
      matchesKeyword(community, body.text("searchKeyword", "")),
  );
  // A keyword search returns all its matches on one page; without a keyword the usual page size
  // applies.
  const size = body.has("searchKeyword") ? allowed.length : pageSizeOf(state);
  const { items, nextStartIdx } = sliceFrom(allowed, body.number("startIdx", 0), size);
  return { searchList: communitiesToWire(call, items), nextStartIdx };
}

/**
 * searchOtherCmnt is reachable both as a packet and as a post-login operation. The packet form
 * adds responseCode 1 itself, ahead of the result's own fields.
 */
export const area: Area = {
  seed: seedCommunities,
  profileFields: ({ state, member }) => ({ ownCommunityCount: ownedCommunities(state, member).length }),

  packets: { [SEARCH_PACKET]: (call) => ({ responseCode: 1, ...searchOtherCmnt(call) }) },

  postLogin: {
    ...discoveryHandlers,
    ...manageHandlers,
    ...membershipHandlers,
    searchOtherCmnt,
    followOtherpplCommunity,
    listSuggestedCommunity,
    listPostCreationCommunity,
    // The top list is the first six in stored order, which for the seeded categories means ids 1
    // to 6.
    listCommunityCategory: ({ state, body }) => ({
      categories: body.flag("top", false) ? state.categories.slice(0, TOP_CATEGORIES) : state.categories,
    }),
  },
};
