import { FileUploadServletCateogry } from "@/core/files/upload";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { type PictureChoice, storeChosenPicture } from "@/core/media/choosePicture";
import { showToast } from "@/core/toast";
import { type CommunityRequestBean, saveCommunity } from "./CommunityRequestBean";

/** The name to save for the choice: "" for a deleted logo. Gives nothing when the upload failed, which a toast has said. */
export async function storeLogo(choice: PictureChoice): Promise<string | undefined> {
  try {
    return await withLoadingOverlay(() =>
      storeChosenPicture(choice, FileUploadServletCateogry.COMMUNITY_LOGO),
    );
  } catch (error) {
    showToast(error);
    return undefined;
  }
}

/** `saveCommunity`, once the chosen logo is stored; without a choice `body.logo` goes as it is. */
export async function saveCommunityWithLogo(
  body: CommunityRequestBean,
  choice: PictureChoice | undefined,
): Promise<boolean> {
  if (!choice) return saveCommunity(body);
  const logo = await storeLogo(choice);
  return logo !== undefined && saveCommunity({ ...body, logo });
}
