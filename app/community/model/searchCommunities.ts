import type { ServerNumber } from "@/core/json";
import type { SearchCommunityAnswer } from "@/core/links/shareLinkRouter";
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

/** What an answer tells of the community with this id, which not every server repeats. */
export const readCommunityAskedFor = (
  cmntId: number | undefined,
  answer: SearchCommunityAnswer | undefined,
) => readCommunities(answer?.searchList, answer).map((community) => ({ cmntId, ...community }));

/** The community as it is now. Gives nothing on a failure; a refusal has been alerted. */
export async function getCommunityInfo(
  cmntId: number | undefined,
): Promise<CommunityItem | "gone" | undefined> {
  const answer = await requestForScreen(WebServiceURL.SEARCH_OTHER_COMMUNITY, { cmntId, startIdx: 0 });
  return answer && (readCommunityAskedFor(cmntId, answer).at(-1) ?? "gone");
}

/** An active community, loaded under the overlay. Gives nothing on a failure; a refusal has been alerted. */
export async function lookUpCommunity(cmntId: number | undefined): Promise<CommunityItem | undefined> {
  const answer = await requestUnderOverlay(WebServiceURL.SEARCH_OTHER_COMMUNITY, {
    cmntId,
    cmntStatus: "A",
    startIdx: 0,
  });
  return readCommunityAskedFor(cmntId, answer)[0];
}
