import { categoryIdsOf } from "@/community/admin/CommunityRequestBean";
import { ALL_SWITCHES_ON, type CommunitySwitches, switchFields } from "@/community/admin/communitySwitches";
import { saveCommunityWithLogo } from "@/community/admin/saveCommunityWithLogo";
import type { CommunityCategory } from "@/community/discovery/api";
import type { CommunityInfoBean } from "@/community/home/CommunityInfoBean";
import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import type { PictureChoice } from "@/core/media/choosePicture";
import { NavigationService } from "@/navigation/NavigationService";

export interface SubCommunityDraft {
  logo?: PictureChoice;
  cmntTitle: string;
  cmntDesc: string;
  searchTag: string;
  /** Absent, also from the request, until the picker has been confirmed. */
  categories?: CommunityCategory[];
  switches: CommunitySwitches;
}

export const EMPTY_DRAFT: SubCommunityDraft = {
  cmntTitle: "",
  cmntDesc: "",
  searchTag: "",
  switches: ALL_SWITCHES_ON,
};

export async function createSubCommunity(
  draft: SubCommunityDraft,
  postUnderCmnt: CommunityInfoBean,
): Promise<void> {
  const { logo, categories, switches, ...texts } = draft;
  if (Object.values(texts).includes("")) return showAlert("Please fill in all the information");
  const body = {
    parentCmntId: postUnderCmnt.cmntId,
    logo: "",
    ...switchFields(switches),
    ...texts,
    categories: categories && categoryIdsOf({ categories }),
  };
  if (!(await saveCommunityWithLogo(body, logo))) return;
  showMultiOptionAlert({
    message: draft.cmntTitle + translate(" is created successfully."),
    optionsList: [{ text: translate("OK"), onPress: NavigationService.goBack }],
  });
}
