import { runInNewContext } from "node:vm";
import { expect } from "vitest";
import { DEMO } from "../../devserver/members/demoMembers";
import { BUNDLED_ORIGIN } from "./driver/services";
import { test } from "./phoneTest";

test("a hosted page gets its answers, and another site in the same view gets none", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira });
  await phone.settled();
  const url = `${BUNDLED_ORIGIN}/apps/console`;
  await phone.open("WebViewScreen", { url });
  const { tag } = await phone.until("the web view", () =>
    phone.shown().find(({ type }) => type === "RNCWebView"),
  );

  const fire = (event: string, payload: object) =>
    phone.engine.tell("fire", tag, event, { url, title: "", loading: true, ...payload });
  const ask = (...messages: string[]) => messages.map((data) => fire("topMessage", { data }));
  /** Runs what the app has injected, as a page of this origin would. */
  function answersIn(origin: string) {
    const answers: Record<string, unknown> = {};
    const nativeCallback = (id: string, value: unknown) => Object.assign(answers, { [id]: value });
    for (const { name, parameters } of phone.engine.calls)
      if (name === "RNCWebView.injectJavaScript")
        runInNewContext(String(parameters[0]), { nativeCallback, location: { origin } });
    return answers;
  }

  // Android reports a page's address only after the page's first messages.
  ask("88", '{"id":"103","data":"demo-console"}');
  fire("topLoadingStart", {});
  await phone.until("the answers", () => "88" in answersIn(BUNDLED_ORIGIN));
  expect(answersIn(BUNDLED_ORIGIN)).toMatchObject({ 103: "1", 88: { SessionID: expect.any(String) } });
  expect(answersIn("https://elsewhere.test")).toEqual({});

  // A page that starts another app by itself is refused, and the view is told so.
  const start = { url: "intent://x#Intent;scheme=other;end", isTopFrame: true, lockIdentifier: 1 };
  fire("topShouldStartLoadWithRequest", start);
  await phone.until("the refusal", () =>
    phone.engine.calls.some(
      ({ name, parameters }) => /shouldStartLoad/.test(name) && parameters[0] === false,
    ),
  );

  ask('{"id":"59","data":{"title":"Dig","startDate":"2030-05-01T08:00:00.000Z"}}');
  await phone.until("the calendar's event", () => answersIn(BUNDLED_ORIGIN)[59] === "event 1");
});
