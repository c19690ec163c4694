import { isRecord } from "@/core/json";
import { asItCame, id, listOf, number, type Readers, readFields, recordOf, text } from "@/core/readFields";
import { askedAtOf, markAsked } from "@/core/recordChanges";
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

interface Category {
  categoryId: number;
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
  categories?: Category[];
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
const infoFields: Readers<CommunityInfoBean> = {
  allowLike: text, allowComment: text, allowShare: text, anyoneCanPost: text, botId: id, canReinitiateJoin: text,
  chatBot: text, chatBotId: text, childCmntCount: number, childCmntList: (list) => readCommunities(list),
  childCommunity: text, cmntDesc: text, cmntId: id, cmntStatus: text, cmntTitle: text, createBy: text, createDt: text,
  demo: asItCame, displayName: text, followerCount: number, logo: text, maxChildLevel: text, myJoinRequest: text,
  onboardingStatus: text, onboardingField1Label: text, onboardingField1Value: text, onboardingTitle: text,
  onboardingMethod: text, parentCmntId: id, parentOnboarding: asItCame, postApproval: text,
  postApprovalAdmin: text, privacy: text, reinitiateJoinErrorMsg: text, remark: text, role: text, searchTag: text,
};

export const readBreadcrumbs = listOf(recordOf<Breadcrumb>({ id, name: text }));

function readCategory(value: unknown): Category | undefined {
  const { categoryId, name } = readFields<Category>(value, { categoryId: id, name: text });
  return categoryId === undefined ? undefined : { categoryId, name };
}

// biome-ignore format: a table reads better in rows
const itemFields: Readers<CommunityItem> = {
  ...infoFields, uuid: text, coverImage: text, fullCoverImage: text, showCoverImage: text,
  totalPendingPost: number, totalRejectedPost: number, permanentFlag: asItCame, allowFollow: text,
  categories: listOf(readCategory), breadcrumbs: listOf(text), breadcrumbList: readBreadcrumbs,
  bannerList: listOf(asItCame<ServerBanner>), webUrl: text, includeSubCommunity: text, superUser: id,
  avatar: text, mobileNo: text,
};

export const mapCommunityInfoBean = (item: unknown): CommunityInfoBean => readFields(item, infoFields);

/** Keeps what the app doesn't read, as hosted pages may. Gives nothing for what is no record. */
export function readCommunity(item: unknown): CommunityItem | undefined {
  if (!isRecord(item)) return undefined;
  const others = Object.entries(item).filter(([name]) => !(name in itemFields));
  return { ...Object.fromEntries(others), ...readFields(item, itemFields) };
}

/** The communities of an answer. Given that too, they take over its mark (`core/recordChanges`). */
export function readCommunities(list: unknown, answer: object = {}): CommunityItem[] {
  function mark(community: CommunityItem): CommunityItem {
    community.childCmntList?.forEach(mark);
    return markAsked(askedAtOf(answer), community);
  }
  return (listOf(readCommunity)(list) ?? []).map(mark);
}
