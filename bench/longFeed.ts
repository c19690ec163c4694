/*
 * Weighs the feed after a short scroll and after a long one, to show whether it grows with the
 * distance scrolled. The server's posts are replaced by generated ones before the app starts, so
 * that its feed is made of them alone. One page is then scrolled to post 100 and weighed, and
 * scrolled on to post 1,000 and weighed again. The late weights go to `report` as figures and the
 * early ones as floors.
 */
import type { Browser, Page } from "@playwright/test";
import type { State } from "../devserver/core/state";
import { ago, MINUTE } from "../devserver/core/time";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import { browserBuild } from "../e2e/support/browser";
import { launchApp } from "../e2e/support/launchApp";
import { report } from "./measure";
import { withServer } from "./withServer";

/**
 * Leaves a hundred posts below the last one scrolled to, so that the late weighing does not happen
 * at the feed's end.
 */
const POSTS = 1_100;
const SCROLL_LIMIT_MS = 600_000;

/** Pictures and texts in turn, so that all stretches of the feed are equally tall. */
function fillFeed(state: State) {
  const photos = state.posts.find(({ postId }) => postId === POST.photos);
  if (!photos) throw new Error("The demo data has no post with photos.");
  const prefix = photos.postDesc.slice(0, photos.postDesc.indexOf("</IMG>") + "</IMG>".length);
  // Post number 1 is the newest and each later one is a minute older, so the numbers rise on the
  // way down.
  state.posts = Array.from({ length: POSTS }, (_, index) => ({
    ...photos,
    postId: 100_000 + index,
    uuid: `long-feed-${index}`,
    createDt: ago(index * MINUTE),
    postDesc: `${index % 3 === 0 ? prefix : ""}Post number ${index + 1}. What a morning by the lake!`,
    postDescExtra: "",
  }));
}

/** Scrolls two screens at a time, never past what is drawn, until that post is at the top. */
async function scrollToPost(page: Page, number: number) {
  // The function runs in the page over and over until it returns true, and each run makes at most
  // one scroll step. The full stop in the text keeps post 100 from matching "Post number 1000."
  await page.waitForFunction(
    (text) => {
      const list = document.querySelector('[data-testid="home-feed"]');
      const cards = [...(list?.querySelectorAll("article") ?? [])];
      const wanted = cards.find((card) => card.textContent?.includes(text));
      const ahead = (wanted ?? cards.at(-1))?.getBoundingClientRect().top ?? 0;
      // On a screen 800 high, a last card 2,500 below the top moves the list by 1,600, and one 900
      // below by 900. Once the wanted card is drawn, its own distance is used uncapped.
      if (list && ahead > 0) list.scrollTop += wanted ? ahead : Math.min(ahead, 2 * innerHeight);
      return wanted !== undefined;
    },
    `Post number ${number}.`,
    { timeout: SCROLL_LIMIT_MS },
  );
}

async function weigh(page: Page) {
  const countCards = () => page.getByRole("article").count();
  let cards = await countCards();
  // Starting from -1 forces at least one wait. Counts of 12, 15 and 15 take two waits, and the
  // weighing starts when two counts in a row agree.
  for (let before = -1; before !== cards; [before, cards] = [cards, await countCards()])
    await page.waitForTimeout(5_000);
  const devTools = await page.context().newCDPSession(page);
  // Without this, garbage left over from scrolling would count as heap in use.
  await devTools.send("HeapProfiler.collectGarbage");
  const { usedSize } = await devTools.send("Runtime.getHeapUsage");
  return { cards, MB: usedSize / 2 ** 20 };
}

export const measureLongFeed = (browser: Browser) =>
  withServer(browserBuild().folder, async (server) => {
    fillFeed(server.state);
    const { page } = await launchApp(browser, server, { as: DEMO.amira });
    await scrollToPost(page, 100);
    const early = await weigh(page);
    await scrollToPost(page, 1_000);
    const late = await weigh(page);
    await page.context().close();

    for (const [what, unit] of [
      ["mounted cards", "cards"],
      ["script heap", "MB"],
    ] as const) {
      const work = `feed after 1,000 posts: ${what}`;
      report({ work, against: "after 100 posts", figure: late[unit], floor: early[unit], unit, atMost: 1.5 });
    }
  });
