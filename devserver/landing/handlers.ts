/*
 * Builds the landing page's answer from the member's communities, the feed and the banners, and
 * registers the routes that record views. getLandingInfo computes a part only when its flag is
 * set; feedOf supplies the post part, and the community parts are either a short carousel or a
 * numbered page. Seeding adds the banners and some special members.
 */
import {
  activeCommunities,
  type Community,
  joinedCommunities,
  mostFollowedFirst,
  otherCommunities,
  ownedCommunities,
} from "../community/communities";
import { communitiesToWire, communityToWire } from "../community/communityToWire";
import type { Area, MemberCall } from "../core/area";
import { pageOf, pageSizeOf } from "../core/paging";
import { themeOf } from "../members/themes";
import { canRead, newestFirst } from "../posts/posts";
import { postToWire } from "../posts/postToWire";
import { bannersToWire, IMPRESSION_PATH, seedBanners } from "./banners";
import { editUserCommunityPostSetting, getUserCommunityPostSetting } from "./postSettings";
import { seedLandingMembers } from "./seed";

const CAROUSEL_SIZE = 8;
const COMMUNITY_PAGE_SIZE = 20;

function feedOf(call: MemberCall) {
  const { server, state, member, body } = call;
  const joined = joinedCommunities(state, member).map(({ cmntId }) => cmntId);
  // Starting from the joined communities drops pins on ones the member has since left. If none
  // remains, the customised feed falls back to the ordinary one.
  const pinned = joined.filter((cmntId) => member.pinnedCommunityIds?.includes(cmntId));
  const isCustomised = body.flag("isCustomizedLandingPost", false) && pinned.length > 0;
  // The theme's community gives even a new member something to read.
  const sources = isCustomised ? pinned : [...joined, themeOf(state, member).cmntId];
  // A post must be approved, come from one of the sources and be readable by this member. A
  // community listed twice in the sources does no harm, since this filters posts and does not
  // gather them per community.
  const posts = state.posts.filter(
    (post) => post.postStatus === "A" && sources.includes(post.cmntId) && canRead(state, post, member),
  );
  const { items, ...paging } = pageOf(newestFirst(posts), body.number("page", 1), pageSizeOf(state));
  return { post: items.map((post) => postToWire(call, post)), bannerList: bannersToWire(server), ...paging };
}

/** Answers with the parts whose flags are "Y". */
function getLandingInfo(call: MemberCall) {
  const { state, member, body } = call;
  // Takes a function so that the work for an unrequested part is never done. Its undefined result
  // disappears when the answer is turned into JSON.
  const part = (flag: string, build: () => object) => (body.flag(flag, false) ? build() : undefined);
  const carousel = (communities: Community[]) => ({
    community: communitiesToWire(call, communities.slice(0, CAROUSEL_SIZE)),
  });
  // The feed and the paged community lists read the same "page" from the body, so asking for
  // several at once moves them together.
  const paged = (communities: Community[], size = pageSizeOf(state, COMMUNITY_PAGE_SIZE)) => {
    const { items, ...paging } = pageOf(communities, body.number("page", 1), size);
    return { community: communitiesToWire(call, items), ...paging };
  };

  const others = otherCommunities(state, member);
  // The flag narrows trending to the communities in others; without it, followed ones can appear
  // too.
  const trending = body.flag("trendingCommunityListFilterFollowed", false)
    ? others
    : activeCommunities(state);
  // Nobody can have joined more communities than exist, so this size puts them all on one page.
  // Undefined makes paged use its default size.
  const followedPageSize = body.number("skipFollowingPagination", 0) ? state.communities.length : undefined;
  // Stays undefined if the theme's community is not in the state, and the answer then lacks that
  // part.
  const personalised = state.communities.find(({ cmntId }) => cmntId === themeOf(state, member).cmntId);
  return {
    personalisedCommunityInfo: personalised && communityToWire(call, personalised),
    suggestedCommunityIndexPosition: 2,
    trendingCommunityIndexPosition: 7,
    postList: part("postList", () => feedOf(call)),
    followCommunityList: part("followingCommunityList", () =>
      paged(joinedCommunities(state, member), followedPageSize),
    ),
    ownerCommunityList: part("ownerCommunityList", () => paged(ownedCommunities(state, member))),
    trendingCommunityList: part("trendingCommunityList", () => carousel(mostFollowedFirst(state, trending))),
    nonFollowingCommunityList: part("nonFollowingCommunityList", () => carousel(others.toReversed())),
  };
}

export const area: Area = {
  // The members' seed copies a community and counts on from existing ids, so communities,
  // memberships and members must already be there.
  seed(state) {
    seedBanners(state);
    seedLandingMembers(state);
  },

  postLogin: { getLandingInfo, getUserCommunityPostSetting, editUserCommunityPostSetting },

  routes(routes, server) {
    // Views are only counted: tests read them with `control.requests(path)`.
    routes.on("GET", ["/plugins/Statistics", IMPRESSION_PATH], (context) => {
      const query = context.req.query();
      // Noted under the path requested, with the whole query as its body. The uid in the query
      // stands in for the caller's address, as these requests carry no member call.
      server.journal.noteRequest({ name: context.req.path, body: query, email: query.uid });
      return context.json({});
    });
  },
};
