import { Constant } from "@/core/Constant";
import type { WebServiceResponse } from "./WebServiceResponse";

export interface VersionCheckInfo extends WebServiceResponse {
  /** One of `Constant.ZR_APP_UPDATE`: not required, optional or forced. */
  upgradeOption?: string;
  /** "Prompt" when the update view is to be shown. */
  prompting?: string;
  remarks?: string;
  appstoreUrl?: string;
  /** A parameter of the password cipher. */
  testingValue2?: string;
}

export function isUpdatePromptDue(info: VersionCheckInfo | undefined): boolean {
  const { PROMPT, OPTIONAL, FORCE } = Constant.ZR_APP_UPDATE;
  return info?.prompting === PROMPT && (info.upgradeOption === OPTIONAL || info.upgradeOption === FORCE);
}
