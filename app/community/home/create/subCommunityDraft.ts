import {
  announceOutcome,
  type CommunityDraft,
  checkDraftIsComplete,
  draftFields,
} from "@/community/admin/communityDraft";
import { switchFields } from "@/community/admin/communitySwitches";
import { saveCommunityWithLogo } from "@/community/admin/saveCommunityWithLogo";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";

export async function createSubCommunity(
  draft: CommunityDraft,
  postUnderCmnt: CommunityInfoBean,
  close: () => void,
): Promise<void> {
  if (!checkDraftIsComplete(draft)) return;
  const body = {
    parentCmntId: postUnderCmnt.cmntId,
    logo: "",
    ...switchFields(draft.switches),
    ...draftFields(draft),
  };
  if (await saveCommunityWithLogo(body, draft.logo))
    announceOutcome(draft, " is created successfully.", close);
}
