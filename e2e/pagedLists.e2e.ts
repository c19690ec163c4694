/*
 * Checks that lists loaded page by page reach their last row, whatever the page size, and that an
 * overtaken or failed page is handled. The tests write rows and the page size straight into the
 * server's state before the launch, then scroll in the browser until a known last text comes into
 * view.
 */
import { activeCommunities } from "../devserver/community/communities";
import type { State } from "../devserver/core/state";
import { DEMO } from "../devserver/members/demoMembers";
import { notify } from "../devserver/notifications/notifications";
import { POST } from "../devserver/posts/demoPosts";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

/** Scrolls on until the list shows this text, which belongs to its last row. */
async function expectEnd(app: App, text: string) {
  const row = app.page.getByText(text).filter({ visible: true }).last();
  await app.page.mouse.move(180, 500);
  // One scroll is not enough, because each page that arrives makes the list longer. Every pass
  // scrolls again and looks only briefly.
  await expect(async () => {
    await app.page.mouse.wheel(0, 1e5);
    await expect(row).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50], timeout: 120_000 });
}

/** Older than all demo news, so that the first of them is the last row. */
function addNews(state: State, count: number) {
  const createDt = "2020-01-01T00:00:00.000Z";
  for (let number = 1; number <= count; number++)
    notify(state, [DEMO.amira], { category: "GREETING", sender: DEMO.ben, message: `News ${number}.` });
  for (const news of state.notifications) if (news.message.startsWith("News")) news.createDt = createDt;
}

for (const size of [3, 8, 25])
  test(`every list reaches its end with pages of ${size}`, async ({ launch, server }) => {
    // On a slow network, a dozen short pages take half a minute for each list.
    test.slow();
    const { state } = server;
    // Ten more than a page, so the added rows alone never fit on one: size 3 gives 13 rows and
    // five pages, size 25 gives 35 rows and two.
    const count = size + 10;
    addNews(state, count);
    for (let day = 1; day <= count; day++) {
      // Days past the end of January roll over, so day 32 becomes 1 February. Each comment gets
      // its own date, and Comment 1 is the oldest.
      const createDt = new Date(Date.UTC(2020, 0, day)).toISOString();
      const comment = { id: 9000 + day, text: `Comment ${day}.`, createBy: DEMO.ben, createDt };
      state.postComments.push({ ...comment, postId: POST.photos });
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
    await expectEnd(app, `News ${count}.`);
  });

test("a next page that a reload overtook is asked for again, and one that failed waits for the member", async ({
  launch,
  server,
}) => {
  const { state, control } = server;
  addNews(state, 30);
  state.pageSize = 25;
  const app = await launch({ as: DEMO.amira });
  const list = app.page.getByTestId("notifications").filter({ visible: true });
  const scrollTo = (top: number) =>
    list.evaluate((view, y) => {
      view.scrollTop = y;
    }, top);
  // Keeps the page number of each request in order, noted when it is sent, so a held request
  // counts as well.
  const asked: number[] = [];
  app.page.on("request", (request) => {
    if (request.url().includes("getMyNotification")) asked.push(request.postDataJSON().startIdx);
  });
  const expectAsked = (page: number) => expect.poll(() => asked.at(-1)).toBe(page);
  async function returnToList() {
    await app.page.getByRole("tab", { name: "News Feed" }).click();
    await app.page.getByRole("tab", { name: "Notifications" }).click();
    await expectAsked(1);
  }

  await returnToList();
  await app.settled();
  // Page 2 is held while the return to the list asks for page 1 again. Once both are released, the
  // end can only be reached if page 2 is fetched for the reloaded list.
  await control.hold("getMyNotification");
  await scrollTo(1e6);
  await expectAsked(2);
  await returnToList();
  await control.release("getMyNotification");
  await expectEnd(app, "News 30.");

  await scrollTo(0);
  await returnToList();
  await app.settled();
  // Emptied once page 1 has settled, so that the check below sees only what scrolling asks for.
  asked.length = 0;
  await control.failNextWithStatus("getMyNotification", 500);
  await expectEnd(app, "Try Again");
  // Scrolling away and back must not repeat the failed request, so the record stays at [2].
  for (const top of [0, 1e6]) {
    await scrollTo(top);
    await app.settled();
  }
  expect(asked).toEqual([2]);

  await app.button("Manage").click();
  await expectEnd(app, "News 30.");
  await app.button("Select All").click();
  // Counted on the server, demo news included, so the selection is measured against all of the
  // member's notifications.
  const total = state.notifications.filter(({ email }) => email === DEMO.amira).length;
  await expect(app.text(`${total} Selected`)).toBeVisible();
});
