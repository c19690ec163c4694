import type { CommunityCategory } from "@/community/discovery/api";
import { showAlert, showOutcome } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import type { PictureChoice } from "@/core/media/choosePicture";
import { categoryIdsOf } from "./CommunityRequestBean";
import { ALL_SWITCHES_ON, type CommunitySwitches } from "./communitySwitches";

/** What a community form holds. */
export interface CommunityDraft {
  /** Absent while the stored logo is untouched. */
  logo?: PictureChoice;
  cmntTitle: string;
  cmntDesc: string;
  searchTag: string;
  /** Absent, also from the request, until some are loaded or the picker has been confirmed. */
  categories?: CommunityCategory[];
  switches: CommunitySwitches;
}

export const EMPTY_DRAFT: CommunityDraft = {
  cmntTitle: "",
  cmntDesc: "",
  searchTag: "",
  switches: ALL_SWITCHES_ON,
};

/** The texts as typed, and the categories, for a request body. */
export const draftFields = ({ cmntTitle, cmntDesc, searchTag, categories }: CommunityDraft) => ({
  cmntTitle,
  cmntDesc,
  searchTag,
  categories: categories && categoryIdsOf({ categories }),
});

/** Alerts when one of the three texts is empty. */
export function checkDraftIsComplete({ cmntTitle, cmntDesc, searchTag }: CommunityDraft): boolean {
  const isComplete = ![cmntTitle, cmntDesc, searchTag].includes("");
  if (!isComplete) showAlert("Please fill in all the information");
  return isComplete;
}

/** Says what became of the community, and closes the form once that has been read. */
export function announceOutcome({ cmntTitle }: CommunityDraft, outcome: string, close: () => void): void {
  showOutcome(cmntTitle + translate(outcome), close);
}
