import { appendFileSync } from "node:fs";
import { setTimeout as sleep } from "node:timers/promises";
import type { RouteArguments, RouteName } from "@/navigation/routeParams";
import type { VisitedApp } from "../../../e2e/support/routeVisits";
import { shownText } from "../../../e2e/support/shownText";
import type { Handle } from "../inside/handle";
import { Engine, newStorage } from "./Engine";
import { layOut } from "./layout";
import { coveredFields, layoutFaults } from "./layoutFaults";
import type { PhoneEvent, PhoneOptions } from "./operations";
import { BUNDLED_ORIGIN } from "./services";
import {
  type Frame,
  isField,
  isReachable,
  labelOf,
  type NativeView,
  roleOf,
  textOf,
  type View,
} from "./View";

/** Several phones share the machine. */
const PATIENCE_MS = 60_000;

/** Screens lower in a stack stay in the tree. */
const isOutOfView = ({ type, props, parent, tag }: View) =>
  props.display === "none" ||
  (type === "RNSScreen" &&
    (props.activityState === 0 ||
      (parent?.type === "RNSScreenStack" && parent.children.at(-1)?.tag !== tag)));

const isMoved = (frame: Frame, before?: Frame) =>
  (["x", "y", "width", "height"] as const).some((side) => frame[side] !== before?.[side]);

/** Some labels go on with a value, or with a star for what is mandatory. */
const isNamed = (view: View, name: string) =>
  labelOf(view) === name || [`${name}: `, `${name}*`].some((start) => labelOf(view).startsWith(start));

/** One touch event of React Native's responder system, `dx` to the side of where the finger went down. */
function fingerOn({ tag, frame }: View, event: "Start" | "Move" | "End", dx = 0): PhoneEvent {
  const point = {
    identifier: 0,
    target: tag,
    pageX: (frame?.pageX ?? 0) + 1 + dx,
    pageY: (frame?.pageY ?? 0) + 1,
    locationX: 1 + dx,
    locationY: 1,
    timestamp: Date.now(),
  };
  const touches = event === "End" ? [] : [point];
  return ["fire", tag, `topTouch${event}`, { ...point, touches, changedTouches: [point] }];
}

/** A phone with the app on it, and its member's eyes and finger. Labels are given in English. */
export class Phone implements VisitedApp {
  readonly origin = BUNDLED_ORIGIN;
  readonly language;
  readonly engine: Engine;
  private views: View[] = [];
  private readonly frames = new Map<number, Frame>();
  private edits = 0;
  private hasChats = false;

  constructor(
    readonly options: PhoneOptions,
    server: { url: string; chatPort: number },
    readonly storage = newStorage(),
  ) {
    this.language = options.language ?? "en";
    this.engine = new Engine(options, server, storage);
  }

  /** Runs a function inside the app. It sees nothing of the test but `value`, which must be JSON. */
  evaluate<Result, Value = undefined>(
    inApp: (handle: Handle, value: Value) => Result | Promise<Result>,
    value?: Value,
  ) {
    const source = `(${inApp})(journey, ${JSON.stringify(value)})`;
    return this.engine.request((id) => ["evaluate", id, source]) as Promise<Result>;
  }

  async route() {
    return this.evaluate(({ NavigationService }) => NavigationService.currentScreen()?.name);
  }

  open<Name extends RouteName>(name: Name, ...params: RouteArguments<Name>): Promise<unknown> {
    this.engine.place = name;
    const target = JSON.stringify([name, ...params]);
    const source = `journey.NavigationService.navigate(...${target})`;
    return this.engine.request((id) => ["evaluate", id, source]);
  }

  openSignInStack() {
    return this.evaluate(({ NavigationService }) => NavigationService.resetRootTo("Login"));
  }

  /** Lays a changed tree out and tells the app the new frames. */
  private async draw() {
    const tree = (await this.engine.request((id) => ["tree", id])) as NativeView[] | undefined;
    if (!tree) return;
    const { screen } = this.engine;
    this.views = layOut(tree, screen);
    const changed = this.views.flatMap(({ tag, frame, type }) => {
      const before = this.frames.get(tag);
      if (!frame || JSON.stringify(frame) === JSON.stringify(before)) return [];
      this.frames.set(tag, frame);
      if (!before && type === "RCTModalHostView") this.engine.tell("fire", tag, "topShow", {});
      if (!before && /^RNMaps(Google)?MapView$/.test(type)) this.engine.tell("fire", tag, "topMapReady", {});
      if (!before && type === "RNCSafeAreaProvider") {
        const { width, height, insets } = screen;
        const window = { x: 0, y: 0, width, height };
        this.engine.tell("fire", tag, "topInsetsChange", { insets, frame: window });
      }
      return [{ tag, frame, isResized: isMoved(frame, before) }];
    });
    if (changed.length > 0) this.engine.tell("frames", changed);
  }

  /** Waits until calls are answered and the texts have stopped changing, and then looks for layout faults. */
  async settled() {
    for (let before = "", still = 0, rounds = 0; still < 2 && rounds < 60; rounds++) {
      await this.draw();
      // Digits and dots are left out, as countdowns and waiting dots never rest.
      const now = `${this.views.length} ${this.text().replace(/[\d.\s]/g, "")}`;
      still = now === before && this.engine.isIdle ? still + 1 : 0;
      before = now;
      await sleep(100);
    }
    this.engine.place = (await this.route()) ?? this.engine.place;
    for (const fault of layoutFaults(this.shown(), this.engine.screen)) this.engine.addProblem(fault);
  }

  async until<Result>(what: string, find: () => Result | Promise<Result>): Promise<NonNullable<Result>> {
    for (const end = Date.now() + PATIENCE_MS; Date.now() < end; await sleep(100)) {
      await this.draw();
      const found = await find();
      if (found) return found;
    }
    const shown = `On the screen: ${this.text().slice(0, 600)}`;
    throw new Error([`Waited in vain for ${what}. ${shown}`, ...this.takeProblems()].join("\n"));
  }

  async expectRoute(name: string) {
    await this.until(`the route ${name}`, async () => (await this.route()) === name);
  }

  /** What has gone wrong since the last call. What nobody takes fails the test at its end. */
  takeProblems() {
    return this.engine.takeProblems();
  }

  shown() {
    // Parents come before their children.
    const outOfView = new Set<View | undefined>();
    return this.views.filter((view) => {
      const isShown = !outOfView.has(view.parent) && !isOutOfView(view);
      if (!isShown) outOfView.add(view);
      return isShown;
    });
  }

  text() {
    return this.shown()
      .filter(({ type }) => type === "RCTRawText")
      .map(textOf)
      .join(" | ");
  }

  find(role: string, label: string) {
    const name = shownText(label, this.language);
    return this.until(`the ${role} "${name}"`, () =>
      this.shown().find((view) => roleOf(view) === role && isReachable(view) && isNamed(view, name)),
    );
  }

  findText(text: string) {
    const shown = shownText(text, this.language);
    return this.until(`the text "${shown}"`, () =>
      this.shown().findLast((view) => view.type === "RCTText" && textOf(view).includes(shown)),
    );
  }

  /** Only the first time: once a chat was opened, its messages are read. */
  async chatsArrived() {
    this.hasChats ||= await this.until("the seven unread messages", () =>
      this.shown().some(
        (view) => isNamed(view, shownText("Chat", this.language)) && textOf(view).includes("7"),
      ),
    );
  }

  async press(label: string, role = "button") {
    await this.touch(await this.find(role, label));
  }

  /** Presses buttons one after another, each as soon as the one before has had its effect. */
  async choose(...labels: string[]) {
    for (const label of labels) {
      await this.press(label);
      await this.settled();
    }
  }

  /** The phone's picker opens by itself and gives a picture. */
  pickPicture(label: string) {
    return this.press(label);
  }

  async touch(view: View) {
    await this.hold(view, async () => {});
  }

  /** Keeps the finger down until something has happened, as a busy phone may be late to notice it. */
  async hold(view: View, until: () => Promise<unknown>) {
    this.engine.tell(...fingerOn(view, "Start"));
    await until();
    this.engine.tell(...fingerOn(view, "End"));
  }

  /** Two taps that a busy phone hands to the app in one go. */
  async touchTwice(label: string, secondLabel = label) {
    const views = [await this.find("button", label), await this.find("button", secondLabel)];
    this.engine.tell(
      "together",
      views.flatMap((view) => [fingerOn(view, "Start"), fingerOn(view, "End")]),
    );
  }

  async swipeLeft(view: View) {
    this.engine.tell(...fingerOn(view, "Start"));
    for (const dx of [-20, -80, -200]) {
      await sleep(16);
      this.engine.tell(...fingerOn(view, "Move", dx));
    }
    this.engine.tell(...fingerOn(view, "End", -200));
    await this.settled();
  }

  /** Moves the lists in view a little, upon which they draw what comes next. */
  async scroll() {
    for (const { tag, type, frame, children } of this.shown()) {
      const content = children.at(-1)?.frame;
      if (!type.endsWith("ScrollView") || !frame || !content) continue;
      this.engine.tell("fire", tag, "topScroll", {
        contentOffset: { x: 0, y: 1 },
        contentSize: content,
        layoutMeasurement: frame,
        zoomScale: 1,
      });
    }
    await this.settled();
  }

  async fill(label: string, text: string) {
    const name = shownText(label, this.language);
    const { tag } = await this.until(`the field "${name}"`, () =>
      this.shown().find((view) => isField(view) && labelOf(view) === name),
    );
    this.engine.tell("fire", tag, "topFocus", {});
    this.engine.tell("fire", tag, "topChange", { text, eventCount: ++this.edits });
  }

  /** Looks for fields that the keyboard covers. Neither system shrinks the window for it. */
  async tryKeyboard() {
    const { width, height, keyboardHeight, insets } = this.engine.screen;
    const isIos = this.options.os === "ios";
    // Android leaves its buttons out.
    const shown = { screenY: height - keyboardHeight, height: keyboardHeight - (isIos ? 0 : insets.bottom) };
    const tell = (change: "Show" | "Hide", end: { screenY: number; height: number }) => {
      const event = { endCoordinates: { screenX: 0, width, ...end }, duration: 0, easing: "keyboard" };
      if (isIos) this.engine.tell("emit", `keyboardWill${change}`, event);
      this.engine.tell("emit", `keyboardDid${change}`, event);
    };
    tell("Show", shown);
    await this.settled();
    for (const fault of coveredFields(this.shown(), this.engine.screen)) this.engine.addProblem(fault);
    tell("Hide", { screenY: height, height: 0 });
  }

  /** Ends the app. What it stored stays for a next start when `keepsStorage` is set. */
  async stop(options?: { keepsStorage: boolean }) {
    if (this.engine.hasEnded) return;
    const executed = await this.evaluate(({ executedFiles }) => executedFiles());
    appendFileSync("build/phoneTests/executed.txt", `${executed.join("\n")}\n`);
    this.engine.stop(options);
  }
}
