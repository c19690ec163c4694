import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges } from "@/community/model/communityChanges";
import { showAlert } from "@/core/alerts";
import { pickFields } from "@/core/pickFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import type { SwitchFields } from "./communitySwitches";

/** The body that creates or changes a community. A field left out keeps its stored value; null is never sent. */
export interface CommunityRequestBean extends Partial<SwitchFields> {
  cmntId?: number;
  parentCmntId?: number;
  cmntTitle?: string;
  cmntDesc?: string;
  searchTag?: string;
  /** A stored name. "" removes the logo. */
  logo?: string;
  /** Always the whole set. */
  categories?: number[];
  /** A reviewer's verdict, and the reason for a rejection. */
  cmntStatus?: "A" | "R";
  remark?: string;
  fullCoverImage?: string;
  coverImage?: string;
}

declare module "@/core/webService/operations" {
  interface Operations {
    addChatCommunity: { body: CommunityRequestBean; answer: WebServiceResponse };
    modifyChatCommunity: { body: CommunityRequestBean; answer: WebServiceResponse };
  }
}

type Operation = "addChatCommunity" | "modifyChatCommunity";

async function send(operation: Operation, body: CommunityRequestBean): Promise<boolean> {
  // Values copied from a server item can be null whatever their type says.
  const fields = pickFields<CommunityRequestBean>(body, Object.keys(body) as (keyof CommunityRequestBean)[]);
  if (!(await requestUnderOverlay(operation, fields))) return false;
  communityChanges.noteWritten(body.cmntId);
  return true;
}

/** True when it was created; a refusal has been alerted. */
export const createCommunity = (body: Omit<CommunityRequestBean, "cmntId">) =>
  send(WebServiceURL.CREATE_COMMUNITY, body);

/** Changes the community that `cmntId` names. True when it was saved; a refusal has been alerted. */
export async function saveCommunity(body: CommunityRequestBean): Promise<boolean> {
  if (body.cmntId !== undefined) return send(WebServiceURL.UPDATE_COMMUNITY, body);
  showAlert("Encounter error, please try again later.");
  return false;
}

export const categoryIdsOf = ({ categories }: CommunityItem) =>
  categories?.map(({ categoryId }) => categoryId) ?? [];

/** What a form's category field shows. */
export const categoryNames = (categories: CommunityItem["categories"]) =>
  categories?.map(({ name }) => name).join(" , ") ?? "";
