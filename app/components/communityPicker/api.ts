import { serverOffsetPage } from "@/components/lists/Page";
import { readList, type ServerList, type ServerNumber } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import type { RequestBody } from "@/core/webService/operations";
import { request } from "@/core/webService/request";

/** What is being created: a post, an event or a group talk. The server decides which communities qualify. */
export type SearchMode = "P" | "E" | "GT";

export interface PostCreationCommunity {
  cmntId: number;
  cmntTitle?: string;
  logo?: string;
  /** The top-level community of its tree. */
  superParentCmntId?: number;
  /** From the top-level community down to this one. */
  breadcrumbList?: { name?: string }[];
  role?: string;
  postApproval?: "Y" | "N";
  postApprovalAdmin?: "Y" | "N";
}

declare module "@/core/webService/operations" {
  interface Operations {
    listPostCreationCommunity: {
      body: { searchMode: SearchMode; startIdx?: number; parentCmntId?: number; searchKeyword?: string };
      answer: { searchList?: ServerList<PostCreationCommunity>; nextStartIdx?: ServerNumber };
    };
  }
}

/** `isWanted` says whether the screen is still open: an answer that comes too late must not alert. */
export async function listCreationCommunities(
  body: RequestBody<"listPostCreationCommunity">,
  isWanted: () => boolean,
) {
  const answer = await request(WebServiceURL.LIST_POST_CREATION_COMMUNITY, body);
  if (!answer || !isWanted() || !checkValidResponse(answer)) return undefined;
  // Search results are not paged.
  return serverOffsetPage(readList(answer.searchList), body.searchKeyword ? undefined : answer.nextStartIdx);
}
