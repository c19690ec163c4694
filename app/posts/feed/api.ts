import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import type { ServerBanner } from "@/community/model/HomeBanner";
import type { ServerList, ServerNumber } from "@/core/json";
import type { ServerPost } from "@/posts/model/PostBean";

type Flag = "Y" | "N";

/** Which parts of the answer are wanted. */
export interface LandingInfoBody {
  trendingCommunityList?: Flag;
  followingCommunityList?: Flag;
  nonFollowingCommunityList?: Flag;
  ownerCommunityList?: Flag;
  postList?: Flag;
  trendingCommunityListFilterFollowed?: boolean;
  isCustomizedLandingPost?: boolean;
  /** Asks for all followed communities at once. */
  skipFollowingPagination?: 1;
  /** The page of posts or communities; the first when absent. */
  page?: number;
  /** The offset in the followed communities. */
  startIdx?: number | string;
}

export interface PersonalisedCommunity extends CommunityInfoBean {
  superUser?: string | number;
}

interface Paging {
  nextPage?: ServerNumber;
  totalPages?: ServerNumber;
}

interface CommunityList extends Paging {
  community?: ServerList<CommunityInfoBean>;
}

export interface LandingInfo {
  personalisedCommunityInfo?: PersonalisedCommunity | null;
  /** What the request calls `followingCommunityList`. */
  followCommunityList?: CommunityList | null;
  ownerCommunityList?: CommunityList | null;
  trendingCommunityList?: CommunityList | null;
  nonFollowingCommunityList?: CommunityList | null;
  suggestedCommunityIndexPosition?: ServerNumber;
  trendingCommunityIndexPosition?: ServerNumber;
  postList?: (Paging & { post?: ServerList<ServerPost>; bannerList?: ServerList<ServerBanner> }) | null;
}

declare module "@/core/webService/operations" {
  interface Operations {
    "/getLandingInfo": { body: LandingInfoBody; answer: LandingInfo };
  }
}
