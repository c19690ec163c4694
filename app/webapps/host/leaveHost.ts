import { Constant } from "@/core/Constant";
import { NavigationService } from "@/navigation/NavigationService";
import type { WebAppHost } from "./WebAppHost";

export function leaveHost({ scanPrambLanding }: WebAppHost): void {
  if (scanPrambLanding) NavigationService.navigate(Constant.TAB_NAME_HOME);
  else NavigationService.goBack();
}
