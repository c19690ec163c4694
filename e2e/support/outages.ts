import type { DevServer } from "../../devserver/startDevServer";
import type { App } from "./App";

const WEB_LIMIT_MS = 60_000;
const CHAT_LIMIT_MS = 45_000;

/** Runs in the page: waits of these lengths pass in a moment. */
function shortenTimeOuts(limits: number[]) {
  const shortened = (ms?: number) => (ms && limits.includes(ms) ? 200 : ms);
  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    this.timeout = shortened(this.timeout) ?? 0;
    send.call(this, body);
  };
  const wait = window.setTimeout.bind(window);
  Object.assign(window, {
    setTimeout: (task: TimerHandler, ms?: number, ...rest: unknown[]) => wait(task, shortened(ms), ...rest),
  });
}

/** The ways in which the servers let a running app down. */
export const OUTAGES = {
  async "is down"(app: App, server: DevServer) {
    await app.page.route(/\/chat\/api\/|\/file_upload\//, (route) => route.abort("connectionrefused"));

    await server.control.setReachable(false);
  },
  async "never answers"(app: App, server: DevServer) {
    await app.page.addInitScript(shortenTimeOuts, [WEB_LIMIT_MS, CHAT_LIMIT_MS]);
    await app.page.evaluate(shortenTimeOuts, [WEB_LIMIT_MS, CHAT_LIMIT_MS]);
    await app.page.route(/\/chat\/api\/|\/file_upload\//, () => {});
    await server.control.ignorePackets(Array.from({ length: 200 }, (_, type) => type));
  },
  async "has ended the session"(app: App, server: DevServer) {
    await app.page.evaluate(shortenTimeOuts, [CHAT_LIMIT_MS]);
    server.state.sessions = [];
    await server.control.cutChat();
  },
};

const NOT_WAITING = [
  // Counts steps or pages.
  "[aria-valuenow]",
  '[aria-hidden="true"]',
  // Behind another tab, the feed's videos give way to spinners.
  '[aria-hidden="true"] [data-testid="home-feed"] *',
];

/** How many spinners and skeletons are in view, also behind an alert. */
export const waitingSigns = (app: App) =>
  app.page.locator(`[role="progressbar"]:not(${NOT_WAITING.join()})`).filter({ visible: true }).count();
