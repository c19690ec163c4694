import type { Locator } from "@playwright/test";
import { getCommunity } from "../../devserver/community/communities";
import { COMMUNITY } from "../../devserver/community/demoCommunities";
import type { DevServer } from "../../devserver/startDevServer";
import type { App } from "./App";
import { demoPicture } from "./demoPicture";
import { expect } from "./expect";

export const openHome = (app: App, cmntId: number) => app.open("CommunityHome", { cmntInfo: { cmntId } });

export async function choose(app: App, opener: string, entry: string) {
  await app.button(opener).click();
  await app.button(entry).click();
  // Not by `expect`, as the entry's own question may be up already.
  await app.text("Please select an action").waitFor({ state: "hidden" });
}

/** A windowed list grows as it is scrolled, so this takes several goes. */
export const scrollUntil = (list: Locator, wanted: Locator) =>
  expect(async () => {
    await list.evaluate((element) => element.scrollBy(0, element.clientHeight));
    await expect(wanted).toBeVisible({ timeout: 100 });
  }).toPass({ intervals: [20] });

export async function pickLogo(app: App, server: DevServer) {
  await app.pickFile(await demoPicture(server), () => app.button("Photo Library").click());
  await app.button("Done").click();
}

/** "Club 1" and onwards, for a list of several pages. */
export function addClubs({ state }: DevServer, owner: string, count: number) {
  const model = getCommunity(state, COMMUNITY.photoWalks);
  for (let number = 1; number <= count; number++) {
    const cmntId = 900 + number;
    state.communities.push({ ...model, cmntId, cmntTitle: `Club ${number}`, logo: "" });
    state.memberships.push({ id: 9000 + number, cmntId, email: owner, role: "Owner" });
  }
}
