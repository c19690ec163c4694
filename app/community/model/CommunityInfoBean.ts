import { asText, isRecord } from "@/core/json";
import { allFieldsOf, type Nullable, pickFields } from "@/core/pickFields";
import type { ServerBanner } from "./HomeBanner";

type Flag = "Y" | "N";

/** One community as the server describes it to the signed-in user. */
export interface CommunityInfoBean {
  allowLike?: Flag;
  allowComment?: Flag;
  allowShare?: Flag;
  anyoneCanPost?: Flag;
  botId?: string | number;
  canReinitiateJoin?: Flag;
  chatBot?: Flag;
  chatBotId?: string;
  childCmntCount?: number;
  childCmntList?: CommunityInfoBean[];
  /** Whether sub-communities may be created under it. */
  childCommunity?: Flag;
  cmntDesc?: string;
  cmntId?: number;
  /** "A" active, "P" waiting for a super user, "R" rejected. */
  cmntStatus?: string;
  cmntTitle?: string;
  createBy?: string;
  createDt?: string;
  demo?: unknown;
  displayName?: string;
  followerCount?: number;
  logo?: string;
  /** "Y" at the deepest level of the tree. */
  maxChildLevel?: Flag;
  myJoinRequest?: string;
  /** "P" while the user must pass the institutional e-mail check before asking to follow. */
  onboardingStatus?: string;
  onboardingField1Label?: string;
  onboardingField1Value?: string;
  onboardingTitle?: string;
  onboardingMethod?: string;
  parentCmntId?: number;
  parentOnboarding?: unknown;
  postApproval?: Flag;
  postApprovalAdmin?: Flag;
  privacy?: "PUBLIC" | "PRIVATE";
  reinitiateJoinErrorMsg?: string;
  remark?: string;
  role?: string;
  searchTag?: string;
}

export interface Breadcrumb {
  id?: number;
  name?: string;
}

/** A community as the server's lists hold it: the record, and the fields that mapping drops. */
export interface CommunityItem extends CommunityInfoBean {
  childCmntList?: CommunityItem[];
  uuid?: string;
  coverImage?: string;
  fullCoverImage?: string;
  showCoverImage?: Flag;
  totalPendingPost?: number;
  totalRejectedPost?: number;
  /** Set when the user may not unfollow. */
  permanentFlag?: boolean | string | number;
  allowFollow?: Flag;
  categories?: { categoryId: number; name?: string }[];
  /** Both from the top community down to this one. */
  breadcrumbs?: string[];
  breadcrumbList?: Breadcrumb[];
  bannerList?: ServerBanner[];
  /** Set for a community that is only a link. */
  webUrl?: string;
  includeSubCommunity?: string;
  /** "1" when the signed-in user is a super user. */
  superUser?: string | number;
  /** The creator's. */
  avatar?: string;
  mobileNo?: string;
}

// biome-ignore format: a table reads better in rows
const communityFields = allFieldsOf<CommunityInfoBean>()([
  "allowLike", "allowComment", "allowShare", "anyoneCanPost", "botId", "canReinitiateJoin", "chatBot",
  "chatBotId", "childCmntCount", "childCmntList", "childCommunity", "cmntDesc", "cmntId", "cmntStatus",
  "cmntTitle", "createBy", "createDt", "demo", "displayName", "followerCount", "logo", "maxChildLevel",
  "myJoinRequest", "onboardingStatus", "onboardingField1Label", "onboardingField1Value", "onboardingTitle",
  "onboardingMethod", "parentCmntId", "parentOnboarding", "postApproval", "postApprovalAdmin", "privacy",
  "reinitiateJoinErrorMsg", "remark", "role", "searchTag",
]);

export const mapCommunityInfoBean = (item: Nullable<CommunityInfoBean>): CommunityInfoBean =>
  pickFields<CommunityInfoBean>(item, communityFields);

/** What the views take apart as texts. A server may send a title such as "2027" as a number. */
const texts = [
  "cmntTitle",
  "cmntDesc",
  "displayName",
  "logo",
  "coverImage",
  "fullCoverImage",
  "role",
] as const;

const isMisread = (value: unknown) => value !== undefined && value !== null && typeof value !== "string";

/** The communities of an answer, in which these fields are texts. */
export function readCommunities<Item extends CommunityItem>(
  list: readonly Item[] | null | undefined,
): Item[] {
  const items: readonly Item[] = Array.isArray(list) ? list : [];
  return items
    .filter((item) => isRecord(item))
    .map((item) => {
      const misread = texts.filter((name) => isMisread(item[name]));
      if (misread.length === 0) return item;
      return { ...item, ...Object.fromEntries(misread.map((name) => [name, asText(item[name])])) };
    });
}
