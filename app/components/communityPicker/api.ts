import { serverOffsetPage } from "@/components/lists/Page";
import type { ServerList, ServerNumber } from "@/core/json";
import { id, listOf, type Readers, readFields, recordOf, text } from "@/core/readFields";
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

// biome-ignore format: a table reads better in rows
const communityFields: Readers<PostCreationCommunity> = {
  cmntId: id, cmntTitle: text, logo: text, superParentCmntId: id, breadcrumbList: listOf(recordOf({ name: text })),
  role: text, postApproval: text, postApprovalAdmin: text,
};

function readCommunity(value: unknown): PostCreationCommunity | undefined {
  const { cmntId, ...community } = readFields(value, communityFields);
  return cmntId === undefined ? undefined : { cmntId, ...community };
}

const readCommunities = listOf(readCommunity);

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
  return serverOffsetPage(
    readCommunities(answer.searchList),
    body.searchKeyword ? undefined : answer.nextStartIdx,
  );
}
