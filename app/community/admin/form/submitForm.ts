import { createCommunity, saveCommunity } from "@/community/admin/CommunityRequestBean";
import {
  announceOutcome,
  type CommunityDraft,
  checkDraftIsComplete,
  draftFields,
} from "@/community/admin/communityDraft";
import {
  readSwitches,
  SWITCH_NAMES,
  type SwitchFields,
  switchFields,
} from "@/community/admin/communitySwitches";
import type { CommunityFormRecord } from "@/community/admin/openCommunityForm";
import { storeLogo } from "@/community/admin/storeLogo";
import { pickFields } from "@/core/pickFields";

export const draftOf = (record: CommunityFormRecord): CommunityDraft => ({
  cmntTitle: record.title ?? "",
  cmntDesc: record.desc ?? "",
  searchTag: record.searchTag ?? "",
  categories: record.categories,
  switches: readSwitches(record),
});

/** Saves the draft over `edited`, or as a new community when there is none. */
export async function submitForm(
  draft: CommunityDraft,
  close: () => void,
  edited?: CommunityFormRecord,
): Promise<void> {
  let logo = edited?.logo;
  // A new community has no logo to remove.
  if (draft.logo && (edited || draft.logo.kind === "cropped")) {
    logo = await storeLogo(draft.logo);
    if (logo === undefined) return;
  }
  if (!checkDraftIsComplete(draft)) return;
  const fields = { ...draftFields(draft), logo, ...switchFields(draft.switches) };
  const isSaved = edited
    ? await saveCommunity({ cmntId: edited.cmntId, parentCmntId: edited.parentCmntId, ...fields })
    : await createCommunity(fields);
  if (!isSaved) return;
  announceOutcome(
    draft,
    edited ? " info is saved successfully." : " is created successfully. Please wait for approval.",
    close,
  );
}

export interface Verdict {
  /** Approved or rejected. */
  status: "A" | "R";
  /** Why it was rejected. */
  remark?: string;
  /** Closes the dialog in which that was written. */
  closeDialog?(): void;
}

/** A reviewer may only change the categories. The switches go back as the record gave them, gaps included. */
export async function sendVerdict(
  draft: CommunityDraft,
  close: () => void,
  record: CommunityFormRecord,
  { status, remark = "", closeDialog }: Verdict,
): Promise<void> {
  const isSaved = await saveCommunity({
    ...draftFields(draft),
    ...pickFields<SwitchFields>(record, SWITCH_NAMES),
    cmntId: record.cmntId,
    parentCmntId: record.parentCmntId,
    searchTag: record.searchTag,
    logo: record.logo,
    cmntStatus: status,
    remark,
  });
  if (!isSaved) return;
  closeDialog?.();
  announceOutcome(draft, status === "A" ? " has been approved." : " has been rejected.", close);
}
