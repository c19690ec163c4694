/*
 * Launches the partner's app at one of its modules, chosen by the id that each command is bound
 * to. Every call asks for a new sign-on token first.
 */
import { getMyEmailAddress } from "@/core/user/currentUser";
import { generateSsoToken } from "@/webapps/partner/api";
import { launchEZuna } from "@/webapps/partner/launchEZuna";
import type { CommandFamily } from "./Command";

const opens = (moduleId: string) => async () => {
  const token = await generateSsoToken();
  // Without a token nothing is launched, and the page is sent no answer in either case.
  if (token !== undefined) await launchEZuna(getMyEmailAddress(), token, moduleId);
};

/** The partner's wallet app, entered with the member already signed in. */
export const partnerCommands: CommandFamily = {
  bare: {
    EZUNA_SCAN_AND_PAY: opens("scanandpay"),
    EZUNA_MOBILE_TOP_UP: opens("mobiletopup"),
    EZUNA_WALLET_TOP_UP: opens("wallettopup"),
    EZUNA_VIEW_ACCOUNT_INFO: opens("viewaccountinfo"),
    EZUNA_P2P_TRANSFER: opens("p2ptransfer"),
  },
};
