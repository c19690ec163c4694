/*
 * Uploads the two cover pictures and then saves their returned names on the community. The uploads
 * run under the loading overlay, while the save starts after they are done and outside it.
 */
import { saveCommunity } from "@/community/admin/CommunityRequestBean";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { FileUploadServletCateogry, uploadFile } from "@/core/files/upload";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { showToast } from "@/core/toast";
import type { PickedFile } from "@/platform/pickers/types";

export type CoverPhoto = Pick<PickedFile, "path" | "width" | "height">;

/**
 * Both pictures are sent under the same file name, so the result of each call is what tells them
 * apart.
 */
const upload = (path: string) =>
  uploadFile(
    { path, type: "image/jpeg", fileName: "coverImage.jpeg" },
    FileUploadServletCateogry.COMMUNITY_COVER_IMAGE,
  );

/** Stores the whole photo, then the strip, then names both. True when saved; a failed upload shows a toast. */
export async function saveCover(
  { cmntId, parentCmntId }: Pick<CommunityInfoBean, "cmntId" | "parentCmntId">,
  paths: { photo: string; strip: string },
): Promise<boolean> {
  try {
    const names = await withLoadingOverlay(async () => ({
      fullCoverImage: await upload(paths.photo),
      coverImage: await upload(paths.strip),
    }));
    // The await keeps a rejected save inside this try; a bare return would let it pass the catch
    // and reach the caller.
    return await saveCommunity({ ...names, cmntId, parentCmntId });
  } catch (error) {
    showToast(error);
    return false;
  }
}
