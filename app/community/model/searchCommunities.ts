import type { ServerNumber } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { requestForScreen } from "@/core/webService/requestForScreen";
import { type CommunityItem, readCommunities } from "./CommunityInfoBean";

declare module "@/core/links/shareLinkRouter" {
  /** One community by `cmntId` or `uuid`, the tree below `parentCmntId`, or a search by `searchTag`. */
  interface SearchCommunityBody {
    cmntId?: number | string;
    cmntStatus?: string;
    parentCmntId?: number;
    searchTag?: string;
    startIdx?: number;
  }
  interface SearchCommunityAnswer {
    totalPages?: ServerNumber;
  }
}

/** The community as it is now. Gives nothing on a failure; a refusal has been alerted. */
export async function getCommunityInfo(
  cmntId: number | undefined,
): Promise<CommunityItem | "gone" | undefined> {
  const answer = await requestForScreen(WebServiceURL.SEARCH_OTHER_COMMUNITY, { cmntId, startIdx: 0 });
  const record = readCommunities(answer?.searchList).at(-1);
  // Some servers don't repeat the id that was asked for.
  return answer && (record ? { cmntId, ...record } : "gone");
}

/** An active community, loaded under the overlay. Gives nothing on a failure; a refusal has been alerted. */
export async function lookUpCommunity(cmntId: number | undefined): Promise<CommunityItem | undefined> {
  const answer = await requestUnderOverlay(WebServiceURL.SEARCH_OTHER_COMMUNITY, {
    cmntId,
    cmntStatus: "A",
    startIdx: 0,
  });
  return readCommunities(answer?.searchList)[0];
}
