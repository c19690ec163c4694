import { attempt } from "@/auth/attempt";
import { FileUploadServletCateogry } from "@/core/files/upload";
import { translate } from "@/core/i18n/translate";
import { type PictureChoice, storeChosenPicture } from "@/core/media/choosePicture";
import { showToast } from "@/core/toast";
import { NavigationService } from "@/navigation/NavigationService";
import { savePersonalisation } from "./api";
import { needsOnboarding, type ThemeOption } from "./themeOptions";

/** Uploads the picture, if there is one, and saves; for a theme that needs it, by way of onboarding. */
export async function submitPersonalisation(
  username: string,
  avatar: PictureChoice | undefined,
  theme: ThemeOption | undefined,
): Promise<void> {
  const fileName = await attempt(
    () => storeChosenPicture(avatar, FileUploadServletCateogry.PROFILE_AVATAR),
    showToast,
  );
  if (fileName === undefined) return;

  const saveSetting = { username, fileName };
  if (!theme || !needsOnboarding(theme)) return savePersonalisation(saveSetting, theme);
  NavigationService.navigate("OnBoardingScreen", {
    progressPosition: 2,
    progressLength: 3,
    title: translate("Sign Up"),
    mySetting: theme,
    saveSetting,
  });
}
