import { Constant } from "@/core/Constant";
import { NavigationService } from "@/navigation/NavigationService";
import type { WebAppHost } from "./WebAppHost";

/** Closes what shows the page, which may be an overlay above the screen in front. */
export function leaveHost({ scanPrambLanding, onCallbackManualCloseWebview }: WebAppHost): void {
  if (scanPrambLanding) NavigationService.navigate(Constant.TAB_NAME_HOME);
  else if (onCallbackManualCloseWebview) onCallbackManualCloseWebview();
  else NavigationService.goBack();
}
