import type { FileChooser, Locator, Page, Request } from "@playwright/test";
import type { RouteArguments, RouteName } from "@/navigation/routeParams";
import type { AppStateStatus } from "@/platform/appState/types";
import { expect } from "./expect";
import type { Handle } from "./inPage/handle";

/** Some servers send an id as a number, others as a text. Matchers such as `expect.any` stay as they are. */
function withTextIds(value: unknown, name = ""): unknown {
  if (Array.isArray(value)) return value.map((entry) => withTextIds(entry, name));
  if (value && Object.getPrototypeOf(value) === Object.prototype)
    return Object.fromEntries(
      Object.entries(value).map(([field, inner]) => [field, withTextIds(inner, field)]),
    );
  return typeof value === "number" && /id$/i.test(name) ? String(value) : value;
}

/** One running app on one make-believe phone. */
export class App {
  /** Page errors and unhandled rejections. Any that are left at the end fail the journey. */
  readonly errors: string[] = [];
  private readonly unanswered = new Set<Request>();

  constructor(readonly page: Page) {
    page.on("request", (request) => this.unanswered.add(request));
    page.on("requestfinished", (request) => this.unanswered.delete(request));
    page.on("requestfailed", (request) => this.unanswered.delete(request));
    page.on("pageerror", (error) => this.errors.push(error.stack ?? error.message));
  }

  // Screens lower in a stack stay in the page, so only what shows is looked at.
  button(name: string | RegExp): Locator {
    return this.page.getByRole("button", { name, exact: true }).filter({ visible: true });
  }

  field(label: string | RegExp): Locator {
    return this.page.getByRole("textbox", { name: label, exact: true }).filter({ visible: true });
  }

  text(text: string | RegExp): Locator {
    return this.page.getByText(text, { exact: true }).filter({ visible: true });
  }

  /** Waits for an alert with this message and presses one of its buttons. */
  async answerAlert(message: string | RegExp, button = "OK") {
    const alert = this.page.getByRole("alertdialog").filter({ hasText: message });
    await alert.getByRole("button", { name: button, exact: true }).click();
  }

  /** Runs a function inside the page. It sees nothing of the journey but `value`, which must be JSON. */
  async evaluate<Result, Value = undefined>(
    inPage: (handle: Handle, value: Value) => Result | Promise<Result>,
    value?: Value,
  ): Promise<Result> {
    return this.page.evaluate(`(${inPage})(window.journey, ${JSON.stringify(value)})`);
  }

  /** The route in view, with its parameters. */
  route() {
    return this.evaluate(({ NavigationService }) => NavigationService.currentScreen());
  }

  /** The screen in view that a hosted app has opened within its tab, or its own first one. */
  hostedScreen() {
    return this.evaluate(({ WebAppNavigationService }) => WebAppNavigationService.currentScreen()?.name);
  }

  async expectRoute(name: string, params?: object) {
    await expect
      .poll(async () => withTextIds(await this.route()))
      .toMatchObject({ name, ...(params && { params: withTextIds(params) }) });
  }

  /** Leaves the screen by Android's back key, which the app heeds only once the screen has been there for a moment. */
  async leaveByBackKey() {
    const screenKey = () =>
      this.evaluate(
        ({ WebAppNavigationService, NavigationService }) =>
          (WebAppNavigationService.currentScreen() ?? NavigationService.currentScreen())?.key,
      );
    const left = await screenKey();
    await expect(async () => {
      // A real key would go to a hosted page's frame, which keeps the focus.
      await this.page.locator("body").dispatchEvent("keydown", { key: "Escape" });
      expect(await screenKey()).not.toBe(left);
    }).toPass({ intervals: [100] });
  }

  /** Opens a route directly, as a screen would. Parameters cannot hold functions. */
  async open<Name extends RouteName>(name: Name, ...params: RouteArguments<Name>) {
    await this.page.evaluate(
      `window.journey.NavigationService.navigate(...${JSON.stringify([name, ...params])})`,
    );
  }

  /** A cold start on the same phone. */
  async reload() {
    await this.page.reload();
    await this.started();
  }

  async started() {
    const isUp = () => this.page.evaluate(() => Boolean(window.journey?.NavigationService.currentScreen()));
    await expect
      .poll(async () => this.errors.length > 0 || isUp(), { timeout: 60_000, intervals: [50] })
      .toBe(true);
    expect(this.errors, "errors while the app started").toEqual([]);
    await this.evaluate(({ beUnhurried }) => beUnhurried());
  }

  /** Waits until the calls are answered and the texts and pictures on the page have stopped changing. */
  async settled() {
    let before = "";
    const isStill = async () => {
      const isWaiting = this.awaits("/chat/api/");
      // Digits and dots are left out, as countdowns and waiting dots never rest.
      const drawn = await this.page.evaluate(async () => {
        // A busy machine is late to draw what has been asked for.
        await new Promise((done) => requestIdleCallback(done, { timeout: 1_000 }));
        return `${document.images.length} ${document.body.textContent.replace(/[\d.\s]/g, "")}`;
      });
      // An answer that has only just come may not be drawn yet, so the calls have to rest too.
      const now = `${isWaiting} ${drawn}`;
      const unchanged = now === before;
      before = now;
      return unchanged && !isWaiting;
    };
    await expect.poll(isStill, { intervals: [300] }).toBe(true);
  }

  /** Waits until the files have come that the page has asked for. */
  async downloaded() {
    await expect.poll(() => this.awaits("/file_upload/"), { intervals: [50] }).toBe(false);
  }

  async setAppState(value: AppStateStatus) {
    await this.flipSwitch("appState", value);
  }

  /** What the phone reports. To make calls fail too, add `server.control.setReachable(false)`. */
  async setNetwork(value: "wifi" | "cellular" | "offline") {
    await this.flipSwitch("network", value);
  }

  /**
   * Answers the file chooser that `opensPicker` brings up, as a member picking from the gallery would. What happens
   * `meanwhile` comes between a phone's picker, which has closed, and its file.
   */
  async pickFile(
    file: Parameters<FileChooser["setFiles"]>[0],
    opensPicker: () => Promise<unknown>,
    meanwhile = async () => {},
  ) {
    const [chooser] = await Promise.all([this.page.waitForEvent("filechooser"), opensPicker()]);
    await meanwhile();
    await chooser.setFiles(file);
  }

  /** Saves `build/screenshots/<name>.png` once the pictures have arrived, and returns its path. */
  async screenshot(name: string): Promise<string> {
    const path = `build/screenshots/${name}.png`;
    await this.saveScreenshot(path);
    return path;
  }

  /** The path's extension decides between PNG and JPEG. */
  async saveScreenshot(path: string) {
    await this.page.waitForFunction(() => {
      // Pictures far down a list would wait to be scrolled to.
      for (const image of document.images) image.loading = "eager";
      return [...document.images].every((image) => image.complete);
    });
    await this.page.screenshot({ path, animations: "disabled" });
  }

  private awaits(path: string) {
    // Of a video, the browser loads no more than it plays.
    return [...this.unanswered].some(
      (request) => request.url().includes(path) && request.resourceType() !== "media",
    );
  }

  private flipSwitch(zarnel: string, value: string) {
    return this.page.evaluate(
      (data) => window.dispatchEvent(new MessageEvent("message", { data, source: window })),
      { zarnel, value },
    );
  }
}
