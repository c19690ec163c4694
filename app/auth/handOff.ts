// Where a member goes once the sign-in has succeeded.
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { handlers } from "@/core/handlers";
import { translate } from "@/core/i18n/translate";
import { navigateToLandingAsRootView } from "@/core/rootNavigation";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";

export async function proceedUserToPostLoginScreen(): Promise<void> {
  await storeAsyncStorageData(Constant.LOGGED_IN, "true");
  inBackground("chat socket set-up", handlers.setupZarnelSocketFromPreLogin);
  if (await getAsyncStorageData(Constant.USER_DONE_INITIALIZE)) navigateToLandingAsRootView();
  else NavigationService.navigate("InitializeScreen");
}

export function navigateToOTP(callingCode: string, mobile: string, email: string): void {
  NavigationService.navigate("OTPpage", {
    progressLength: 1,
    title: translate("Activation"),
    mobileNo: { callingCode, mobile },
    email,
  });
}

export function navigateToEmailActivation(): void {
  NavigationService.navigate("EmailActivationPage", { progressLength: 0, title: "Activation" });
}
