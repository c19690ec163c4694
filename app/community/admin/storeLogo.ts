import { FileUploadServletCateogry } from "@/core/files/upload";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { type PictureChoice, storeChosenPicture } from "@/core/media/choosePicture";
import { showToast } from "@/core/toast";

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
