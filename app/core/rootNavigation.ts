/*
 * Makes one screen the navigation root through the shared service, leaving a log line for Landing
 * only.
 */
import { NavigationService } from "@/navigation/NavigationService";
import { writeLog } from "./debugLog";

export function navigateToLandingAsRootView(): void {
  writeLog("na::ntlarv");
  NavigationService.resetRootTo("Landing");
}

export function navigateToIntroductionAsRootView(): void {
  NavigationService.resetRootTo("IntroductoryScreen");
}
