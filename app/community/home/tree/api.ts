/*
 * Loads the tree below a community and sends requests to follow one. Loading awaits its answer
 * directly, whereas the follow request gets its answer through the event bus, under a tag that is
 * both the request's name and the event's. A request that the server took is also noted for the
 * community.
 */
import type { CommunityInfoBean, CommunityItem } from "@/community/model/CommunityInfoBean";
import { readCommunities } from "@/community/model/CommunityInfoBean";
import { noteFollowRequest } from "@/community/model/communityChanges";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { addDefaultHTTPParameter } from "@/core/webService/envelope";
import { requestForScreen } from "@/core/webService/requestForScreen";
import { callPostLoginWithRedux } from "@/core/webService/taggedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

export const APICallTag = {
  requestJoinCommunity: "requestJoinCommunity",
} as const;

declare module "@/core/eventBus" {
  // The key has to match the value in `APICallTag`, since that string is the event listened for.
  interface AppEvents {
    requestJoinCommunity: WebServiceResponse | undefined;
  }
}

const withEnvelope = (body: object) => addDefaultHTTPParameter(WebServiceURL.POST_LOGIN_BASE_URL, body);

/** The communities below one, each with its own. Gives nothing on a failure; a refusal has been alerted. */
export async function loadTree(parentCmntId: number | undefined): Promise<CommunityItem[] | undefined> {
  const answer = await requestForScreen(WebServiceURL.SEARCH_OTHER_COMMUNITY, { parentCmntId });
  return answer && readCommunities(answer.searchList, answer);
}

/** True when the server took the request. It listens by itself, so the overlay ends wherever the user is by then. */
export async function requestJoinCommunity(community: CommunityInfoBean): Promise<boolean> {
  const session = AppSession.getInstance();
  const tag = APICallTag.requestJoinCommunity;
  const answer = await withLoadingOverlay(async () => {
    const body = await withEnvelope({ cmntId: community.cmntId ?? "" });
    // Leaves before a listener is registered, so nothing stays waiting on the bus and the overlay
    // can end. The missing answer then goes through the same check as a received one.
    if (session.internetIsOffline) return undefined;
    return new Promise<WebServiceResponse | undefined>((resolve) => {
      // Listening starts before the request is sent, so an early answer is not missed. The
      // listener removes itself on the first event, and each call therefore settles once.
      const stopListening = eventBus.on(tag, (value) => {
        stopListening();
        resolve(value);
      });
      callPostLoginWithRedux(tag, WebServiceURL.FOLLOW_OTHER_PPL_COMMUNITY, body, (action) =>
        session.dispatch(action),
      );
    });
  });
  const isTaken = checkValidResponse(answer);
  // Noted only after the check, so a refused request leaves no mark on the community.
  if (isTaken) noteFollowRequest(community);
  return isTaken;
}
