import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { addDefaultHTTPParameter } from "@/core/webService/envelope";
import type { Answer } from "@/core/webService/operations";
import { callPostLoginWithRedux } from "@/core/webService/taggedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

export const APICallTag = {
  getSubCommuityInfo: "getSubCommuityInfo",
  requestJoinCommunity: "requestJoinCommunity",
} as const;

declare module "@/core/eventBus" {
  interface AppEvents {
    getSubCommuityInfo: Answer<"searchOtherCmnt"> | undefined;
    requestJoinCommunity: WebServiceResponse | undefined;
  }
}

const withEnvelope = (body: object) => addDefaultHTTPParameter(WebServiceURL.POST_LOGIN_BASE_URL, body);

/** The answer arrives on the event bus; offline none does. */
export async function askForTree(parentCmntId: number | undefined): Promise<void> {
  const body = await withEnvelope({ parentCmntId });
  callPostLoginWithRedux(APICallTag.getSubCommuityInfo, WebServiceURL.SEARCH_OTHER_COMMUNITY, body);
}

/** True when the server took the request. It listens by itself, so the overlay ends wherever the user is by then. */
export async function requestJoinCommunity({ cmntId }: CommunityInfoBean): Promise<boolean> {
  const session = AppSession.getInstance();
  const tag = APICallTag.requestJoinCommunity;
  const answer = await withLoadingOverlay(async () => {
    const body = await withEnvelope({ cmntId: cmntId ?? "" });
    if (session.internetIsOffline) return undefined;
    return new Promise<WebServiceResponse | undefined>((resolve) => {
      const stopListening = eventBus.on(tag, (value) => {
        stopListening();
        resolve(value);
      });
      callPostLoginWithRedux(tag, WebServiceURL.FOLLOW_OTHER_PPL_COMMUNITY, body, (action) =>
        session.dispatch(action),
      );
    });
  });
  return checkValidResponse(answer);
}
