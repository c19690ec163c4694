/*
 * Turns a finished draft into the request that creates a sub-community. The steps run strictly in
 * order, each able to end the attempt: check the texts, store the logo, send, announce.
 */
import { type CommunityRequestBean, createCommunity } from "@/community/admin/CommunityRequestBean";
import {
  announceOutcome,
  type CommunityDraft,
  checkDraftIsComplete,
  draftFields,
} from "@/community/admin/communityDraft";
import { switchFields } from "@/community/admin/communitySwitches";
import { storeLogo } from "@/community/admin/storeLogo";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { pickFields } from "@/core/pickFields";

/** In the order on the wire. */
// biome-ignore format: a table reads better in rows
const SENT_FIELDS = [
  "parentCmntId", "logo", "privacy", "postApproval", "allowComment", "childCommunity", "allowLike", "chatBot",
  "postApprovalAdmin", "anyoneCanPost", "searchTag", "allowShare", "cmntDesc", "cmntTitle", "categories",
  "showCoverImage",
] as const;

export async function createSubCommunity(
  draft: CommunityDraft,
  postUnderCmnt: CommunityInfoBean,
  close: () => void,
): Promise<void> {
  if (!checkDraftIsComplete(draft)) return;
  // "" means no logo and must go through, while undefined from storeLogo ends the attempt. Testing
  // for any falsy value instead would block every sub-community without a logo.
  const logo = draft.logo ? await storeLogo(draft.logo) : "";
  if (logo === undefined) return;
  const body = {
    parentCmntId: postUnderCmnt.cmntId,
    logo,
    ...switchFields(draft.switches),
    ...draftFields(draft),
  };
  // Without an answer nothing is announced here and `close` is not handed on.
  if (await createCommunity(pickFields<CommunityRequestBean>(body, SENT_FIELDS)))
    announceOutcome(draft, " is created successfully.", close);
}
