import type { CommunityInfoBean } from "./CommunityInfoBean";

/** The parameters of a screen that is about one community. */
export interface CommunityParams {
  cmntInfo?: CommunityInfoBean;
  cmntId?: number;
}
