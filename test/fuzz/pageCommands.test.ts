/*
 * Sends thousands of damaged commands from an authorised page to the app, then checks that the
 * page still gets answers and that the stored sign-in data is unchanged. The token has to be
 * fetched and the page authorised before the first snapshot, and the answers have to run dry
 * before the second.
 */
import { setTimeout as sleep } from "node:timers/promises";
import fc from "fast-check";
import { expect, it, vi } from "vitest";
import { Constant } from "@/core/Constant";
import { retrieveToken } from "@/core/user/tokens";
import { keyValueStore } from "@/platform/keyValueStore";
import { linking } from "@/platform/linking";
import { secureStore } from "@/platform/secureStore";
import { WebAppInterface } from "@/webapps/commands/commandIds";
import { DEMO } from "../../devserver/members/demoMembers";
import { hostedPage } from "../hostedPage";
import { setUpChat } from "../setUpChat";
import { mutatedJson, mutatedText, runs } from "./mutations";
import { watchForHarm } from "./watchForHarm";

const app = setUpChat();

// A second token would end the page's authorisation, and with it the test's reach.
const IDS = Object.values(WebAppInterface).filter((id) => id !== WebAppInterface.WEB_APP_TOKEN);
const DATA = { id: "1", title: "Fair", startDate: "2026-03-01T10:00:00.000Z", userID: DEMO.ben, option: {} };
/**
 * Each command comes with its data as a record, as a plain text and as JSON inside a text.
 */
const MESSAGES = IDS.flatMap((id) => [
  { id, type: "1", data: DATA },
  { id, type: Constant.ZR_USER_PROFILE_INFO, data: "a|b" },
  { id, type: Constant.ZR_SESSION_ID, data: JSON.stringify(DATA) },
]);

const signInData = () =>
  Promise.all([
    secureStore.getItem(Constant.ZR_SESSION_ID),
    keyValueStore.getItem(Constant.LOGGED_IN),
    keyValueStore.getItem(Constant.ZR_USER_PROFILE_INFO),
  ]);

it("survives any message from an authorised page, which cannot touch the member's own data", async () => {
  // Links that the commands open stay inside the test, and each counts as not opened.
  vi.spyOn(linking, "openUrl").mockResolvedValue(false);
  const page = hostedPage(`${app.server.origin}/apps/console`);
  await retrieveToken();
  expect(await page.authorise()).toBe("1");
  const before = await signInData();
  const expectNoHarm = watchForHarm("/documents/zarnel/");

  const texts = fc.oneof(
    { weight: 10, arbitrary: mutatedJson(...MESSAGES) },
    { weight: 1, arbitrary: fc.constantFrom(...IDS) },
    { weight: 1, arbitrary: mutatedText(JSON.stringify(MESSAGES[0])) },
  );
  for (const text of fc.sample(texts, runs(3_000))) page.send(text);
  // `send` isn't awaited, so this waits until 300 ms pass without a new answer. Starting at -1
  // makes it wait at least once, even with no answers yet.
  for (let answered = -1; answered < page.answers.length; await sleep(300)) answered = page.answers.length;

  // Shows that many messages got as far as an answer.
  expect(page.answers.length).toBeGreaterThan(100);
  // The answer must name the signed-in member, although the sample data carried another member's
  // id.
  expect(await page.ask(WebAppInterface.FIELDTYPE_EMAIL)).toEqual(["2", DEMO.amira]);
  expect(await signInData()).toEqual(before);
  expectNoHarm();
});
