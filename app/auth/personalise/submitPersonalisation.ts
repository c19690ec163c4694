import { attempt } from "@/auth/attempt";
import { FileUploadServletCateogry, uploadFile } from "@/core/files/upload";
import { translate } from "@/core/i18n/translate";
import { showToast } from "@/core/toast";
import { NavigationService } from "@/navigation/NavigationService";
import { savePersonalisation } from "./api";
import { needsOnboarding, type ThemeOption } from "./themeOptions";

/** Uploads the picture, if there is one, and saves; for a theme that needs it, by way of onboarding. */
export async function submitPersonalisation(
  username: string,
  avatarPath: string,
  theme: ThemeOption | undefined,
): Promise<void> {
  const upload = () =>
    uploadFile({ path: avatarPath, type: "image/jpeg" }, FileUploadServletCateogry.PROFILE_AVATAR);
  const fileName = avatarPath ? await attempt(upload, showToast) : "";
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
