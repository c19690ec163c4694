import { NavigationService } from "@/navigation/NavigationService";
import { writeLog } from "./debugLog";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    IntroductoryScreen: undefined;
  }
}

export function navigateToLandingAsRootView(): void {
  writeLog("na::ntlarv");
  NavigationService.resetRootTo("Landing");
}

export function navigateToIntroductionAsRootView(): void {
  NavigationService.resetRootTo("IntroductoryScreen");
}
