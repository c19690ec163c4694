import { checkResponseCodeIsSuccess } from "@/core/webService/WebServiceResponse";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { PHONE } from "./support/browser";
import { expect, test } from "./support/journey";
import { visited } from "./support/visitRoute";
import { IDS, LISTS, MY_POSTS, prepareWrites, type ShownScreen, WRITES } from "./support/writes";

// Makes each change of `WRITES` above the screens that show its record. Back on each, it must read like a copy that is
// opened afresh.

const frontKey = (app: App) => app.evaluate(({ NavigationService }) => NavigationService.screenInFront());

async function choose(app: App, tab: string) {
  const tabs = app.page.getByRole("tablist").filter({ visible: true });
  await tabs.getByText(tab, { exact: true }).click();
  await app.settled();
}

/** Opens a container such as a hosted page's, in which the next screen then opens. */
async function openContainer(app: App) {
  await app.evaluate(({ NavigationService }) =>
    NavigationService.push("WebAppLanding", { initialRouteName: "AboutAndHelp" }),
  );
  const isReady = () =>
    app.evaluate(({ WebAppNavigationService }) => WebAppNavigationService.currentScreen() !== undefined);
  await expect.poll(isReady).toBe(true);
}

/** Opens a new copy, and leaves the first of its tabs in front once all have been seen. */
async function open(app: App, { route, params, tabs = [] }: ShownScreen, isHosted: boolean) {
  if (isHosted) await openContainer(app);
  await app.evaluate(
    ({ NavigationService, WebAppNavigationService }, [name, value, isInside]) =>
      (isInside ? WebAppNavigationService : NavigationService).push(name, value as never),
    [route, params, isHosted] as const,
  );
  await app.settled();
  for (const tab of [...tabs].reverse()) await choose(app, tab);
  return frontKey(app);
}

async function goBack(app: App) {
  await app.evaluate(({ NavigationService }) => NavigationService.pop());
  await app.settled();
}

/** The texts in view, icons included, and what labels, fields and switches say. */
const textsInView = (app: App) =>
  app.page.evaluate(() => {
    function textOf(node: Node) {
      if (!(node instanceof Element)) return node.nodeValue;
      const { ariaLabel, ariaChecked, ariaSelected } = node;
      const field = node instanceof HTMLInputElement ? [node.value, node.checked] : [];
      return [ariaLabel, ariaChecked, ariaSelected, ...field].filter(Boolean).join(" ");
    }
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
    const found: string[] = [];
    while (walker.nextNode()) {
      const { currentNode: node } = walker;
      const element = node instanceof Element ? node : node.parentElement;
      const text = textOf(node);
      if (text && element?.checkVisibility() && element.getBoundingClientRect().top < innerHeight)
        found.push(text);
    }
    // Initials stand in for a member's picture until its file has come.
    return found.filter((text) => !/^[A-Z]{2}$/.test(text));
  });

/** What the screen in front says, on each of its tabs. */
async function read(app: App, { tabs = [] }: ShownScreen) {
  if (tabs.length === 0) return textsInView(app);
  const texts: string[] = [];
  for (const tab of tabs) {
    await choose(app, tab);
    texts.push(...(await textsInView(app)));
  }
  return texts;
}

const TOURS = [
  ...Object.entries(LISTS).map(([kind, list]) => ({ kind, list, isHosted: false })),
  { kind: "post", list: MY_POSTS, isHosted: true },
];

for (const { kind, list, isHosted } of TOURS)
  test(`what ${isHosted ? "a hosted page" : "the app"} shows of each ${kind} follows its changes`, async ({
    launch,
    server,
  }) => {
    test.setTimeout(300_000);
    prepareWrites(server);
    // A post's counts and comments lie far down its page and its community's.
    const height = kind === "post" ? 2400 : PHONE.viewport.height;
    const app = await launch({ as: DEMO.amira, browser: { viewport: { ...PHONE.viewport, height } } });
    // The count of unread messages stands on many screens.
    await visited(app, server).chatsArrived();

    for (const [operation, write] of Object.entries(WRITES))
      if (typeof write === "object" && write.kind === kind)
        await test.step(operation, async () => {
          const opened: { screen: ShownScreen; key?: string }[] = [];
          for (const screen of [list, ...write.screens])
            opened.unshift({ screen, key: await open(app, screen, isHosted) });
          await app.open("AboutAndHelp");
          const answered = app.page.waitForResponse((response) => response.url().endsWith(`/${operation}`));
          await app.evaluate(write.send, IDS);
          expect(checkResponseCodeIsSuccess(await (await answered).json()), operation).toBe(true);
          await goBack(app);

          for (const { screen, key } of opened) {
            const hasClosed = (await frontKey(app)) !== key;
            const label = `${screen.route} after ${operation}`;
            expect.soft(hasClosed, label).toBe(write.isGone === true && screen !== list);
            // Around one that has closed, the container stays.
            if (hasClosed && isHosted) await goBack(app);
            if (hasClosed) continue;
            const returned = await read(app, screen);
            await open(app, screen, isHosted);
            await expect.soft.poll(() => read(app, screen), label).toEqual(returned);
            await goBack(app);
            await goBack(app);
          }
        });
  });
