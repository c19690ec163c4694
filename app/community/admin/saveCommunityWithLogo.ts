import { FileUploadServletCateogry } from "@/core/files/upload";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { type PictureChoice, storeChosenPicture } from "@/core/media/choosePicture";
import { showToast } from "@/core/toast";
import { type CommunityRequestBean, saveCommunity } from "./CommunityRequestBean";

/**
 * `saveCommunity`, after uploading the chosen logo; without a choice `body.logo` goes as it is.
 * True when it was saved. A failed upload has been shown in a toast, and nothing is saved then.
 */
export async function saveCommunityWithLogo(
  body: CommunityRequestBean,
  choice: PictureChoice | undefined,
): Promise<boolean> {
  if (!choice) return saveCommunity(body);
  try {
    const logo = await withLoadingOverlay(() =>
      storeChosenPicture(choice, FileUploadServletCateogry.COMMUNITY_LOGO),
    );
    return await saveCommunity({ ...body, logo });
  } catch (error) {
    showToast(error);
    return false;
  }
}
