/*
 * Checks which tab set `chooseTabSet` picks for a profile. The fourth tab is enough to tell, since
 * it differs in all three sets.
 */
import { expect, it } from "vitest";
import { AppSession } from "@/core/AppSession";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { chooseTabSet } from "./tabSets";

const enablePB = (value: string) => ({ configList: [{ name: "enablePB", value }] });

// The first profile qualifies for both special sets, and the attendance set wins. "3,12" matches
// theme 12, but "3, 12" with a space does not.
it.each<[UserProfileInfo, string]>([
  [{ isScanPrambBeta: true, myTheme: { cmntId: 1791, themeId: 12 }, ...enablePB("12") }, "ScanPramb"],
  [{ isScanPrambBeta: false, myTheme: { cmntId: 78 } }, "Marketplace"],
  [{ isScanPrambBeta: true, myTheme: { cmntId: "78" } }, "ScanPramb"],
  [{ myTheme: { themeId: 12 }, ...enablePB("3,12") }, "WEBAPP"],
  [{ myTheme: { themeId: 12 }, ...enablePB("3, 12") }, "Marketplace"],
  [{}, "Marketplace"],
])("gives %j the %s tab at the very first choice", (profile, fourthTab) => {
  const session = AppSession.getInstance();
  session.reset();
  session.setUserInfo(profile);
  expect(chooseTabSet()[3]).toBe(fourthTab);
});
