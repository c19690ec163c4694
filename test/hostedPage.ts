import { runInNewContext } from "node:vm";
import { expect, vi } from "vitest";
import { onlyIn, originOf } from "@/platform/WebView/origin";
import { PageBridge } from "@/webapps/host/PageBridge";
import type { WebAppHost } from "@/webapps/host/WebAppHost";

/** A bridge with a stand-in page, which runs the injected scripts as a real one would. */
export function hostedPage(firstAddress: string, host: WebAppHost = {}) {
  const answers: [id: unknown, value: unknown][] = [];
  const globals = {
    nativeCallback: (id: unknown, value: unknown) => answers.push([id, value]),
    stepOut: vi.fn(),
  };
  const view = {
    goBack: vi.fn(),
    goForward: vi.fn(),
    reload: vi.fn(),
    injectJavaScript: (statements: string, origin: string) =>
      void runInNewContext(onlyIn(origin, statements), {
        ...globals,
        location: { origin: originOf(address) },
      }),
  };
  const bridge = new PageBridge(
    () => host,
    () => view,
  );
  let address = firstAddress;

  /** The page is there; a phone may report it later. */
  function show(url: string) {
    address = url;
  }
  /** A phone also reports loads that come to nothing. */
  const report = (url: string, canGoBack = true) =>
    bridge.navigated({ url, title: "", loading: false, canGoBack, canGoForward: false });
  function visit(url: string, canGoBack?: boolean) {
    show(url);
    report(url, canGoBack);
  }
  const send = (message: string | object) =>
    bridge.receive(typeof message === "string" ? message : JSON.stringify(message), address);

  /** Sends the message and takes the next answer. */
  async function ask(message: string | object) {
    const before = answers.length;
    send(message);
    await expect.poll(() => answers.length, { interval: 5 }).toBeGreaterThan(before);
    return answers.splice(before, 1)[0];
  }
  const authorise = async (token = "demo-console") => (await ask({ id: "103", data: token }))?.[1];

  visit(firstAddress, false);
  return { bridge, view, answers, stepOut: globals.stepOut, show, report, visit, send, ask, authorise };
}
