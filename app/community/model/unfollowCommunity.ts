/*
 * Ends the user's following of a community on the server and then notes it in the app's shared
 * community changes.
 */
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { checkMayUnfollow } from "./CommunityFollowFlow";
import type { CommunityItem } from "./CommunityInfoBean";
import { noteFollowing } from "./communityChanges";

declare module "@/core/webService/operations" {
  interface Operations {
    unfollowCommunity: { body: { cmntId?: number; cmntIds?: number[] }; answer: WebServiceResponse };
  }
}

/** True when the user has left the community; a refusal has been alerted. */
export async function unfollowCommunity(community: CommunityItem): Promise<boolean> {
  // Stops before any request is sent, and the caller gets the same false as after a failure.
  if (!checkMayUnfollow(community)) return false;
  const answer = await requestUnderOverlay(WebServiceURL.UNFOLLOW_COMMUNITY, { cmntId: community.cmntId });
  // Noted only once an answer is there, so a failed request leaves the community shown as
  // followed.
  if (answer) noteFollowing(community, false);
  return answer !== undefined;
}
