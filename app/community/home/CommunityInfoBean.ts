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
