/*
 * Sends commands to the app as a hosted page would and waits until the matching answer turns up in
 * injected JavaScript. The load events come first, then command 103, and then the commands that
 * ask for data.
 */
import { DEMO } from "../../devserver/members/demoMembers";
import { test } from "./phoneTest";

test("a hosted page's commands are answered", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira });
  const url = `${phone.origin}/apps/console`;
  await phone.open("WebViewScreen", { url });
  const { tag } = await phone.until("the page", () =>
    phone.shown().find(({ type, props }) => type === "RNCWebView" && props.newSource),
  );
  const page = { url, title: "Console", loading: false, canGoBack: false, canGoForward: false };
  phone.engine.tell("fire", tag, "topLoadingStart", page);
  phone.engine.tell("fire", tag, "topLoadingFinish", page);

  // Searches all calls recorded so far for a piece of text, so each expected answer needs its own
  // id to be told apart.
  async function ask(message: string, answer: string) {
    phone.engine.tell("fire", tag, "topMessage", { ...page, data: message });
    await phone.until(`the answer ${answer}`, () =>
      phone.engine.calls.some(
        ({ name, parameters }) =>
          name === "RNCWebView.injectJavaScript" && String(parameters[0]).includes(answer),
      ),
    );
  }
  await ask(JSON.stringify({ id: "103", data: "demo-console" }), 'nativeCallback("103","1")');
  // The text stops after the first name, so whatever follows it in the answer is left open.
  await ask("1", 'nativeCallback("1","Amira');
  const event = { title: "Dig", startDate: "2030-05-01T08:00:00.000Z" };
  await ask(JSON.stringify({ id: "59", data: event }), 'nativeCallback("59","event 1")');
});
