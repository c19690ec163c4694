import { activeCommunities } from "../devserver/community/communities";
import { DEMO } from "../devserver/members/demoMembers";
import { notify } from "../devserver/notifications/notifications";
import { POST } from "../devserver/posts/demoPosts";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

/** Scrolls on until the list shows this text, which belongs to its last row. */
async function expectEnd(app: App, text: string) {
  const row = app.page.getByText(text).filter({ visible: true }).last();
  await app.page.mouse.move(180, 500);
  await expect(async () => {
    await app.page.mouse.wheel(0, 1500);
    await expect(row).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50], timeout: 20_000 });
}

for (const size of [3, 8, 25])
  test(`every list reaches its end with pages of ${size}`, async ({ launch, server }) => {
    const { state } = server;
    for (let number = 1; number <= 30; number++) {
      const createDt = new Date(Date.UTC(2020, 0, number)).toISOString();
      const comment = { id: 9000 + number, text: `Comment ${number}.`, createBy: DEMO.ben, createDt };
      state.postComments.push({ ...comment, postId: POST.photos });
      notify(state, [DEMO.amira], { category: "GREETING", sender: DEMO.ben, message: `News ${number}.` });
    }
    state.pageSize = size;
    const app = await launch({ as: DEMO.amira });
    await expectEnd(app, "This is where we stretch");
    await app.open("DiscoverAllCommunity");
    await expectEnd(app, activeCommunities(state).at(-1)?.cmntTitle ?? "");
    await app.open("PostDetails", { postID: POST.photos });
    await expectEnd(app, "Comment 1.");
    await app.open("MarketPlace", { backButton: true });
    await expectEnd(app, state.marketItems.findLast(({ status }) => status !== "P")?.name ?? "");
    await app.open("Notifications");
    await expectEnd(app, "News 1.");
  });
