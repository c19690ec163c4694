/*
 * Runs an app bundle in a child process and plays the phone around it. The child writes requests
 * as lines of JSON on an extra pipe, and each is looked up among the operations and answered with
 * a value or an error. Traffic the other way waits in a queue of events, which the child collects
 * by asking for the next one. Tests send a request as such an event and get a promise, settled
 * when the child reports the outcome under the same id. Problems gather on the side until somebody
 * takes them.
 */
import { type ChildProcess, spawn } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { createInterface } from "node:readline";
import type { Duplex } from "node:stream";
import { pathToFileURL } from "node:url";
import { appConfig } from "../../../app.config";
import { readNativeApi } from "./nativeApi";
import type { Operations, Outcome, PhoneEvent, PhoneOptions } from "./operations";
import { screenOf } from "./screens";
import { createServices, type Storage } from "./services";
import { withSourcePlaces } from "./sourcePlaces";

/**
 * Read once when the module loads and shared by the phones of this process.
 */
const NATIVE_API = { android: readNativeApi("android"), ios: readNativeApi("ios") };
const [major, minor, patch] = JSON.parse(readFileSync("node_modules/react-native/package.json", "utf8"))
  .version.split(".")
  .map(Number);

export const newStorage = (): Storage => ({
  // With a space, which the app's file addresses have to survive.
  home: mkdtempSync(join(tmpdir(), "phone ")),
  values: new Map(),
  secrets: new Map(),
});

/** Runs one phone's bundle in a process of its own, and answers what it asks. */
export class Engine {
  /** The screen in view, which problems are put down to. */
  place = "The start";
  /**
   * The keys are the problems without their digits, the values the full texts.
   */
  private readonly problems = new Map<string, string>();
  /** The calls of native methods that do nothing here. */
  readonly calls: { name: string; parameters: unknown[] }[] = [];
  readonly screen;
  private readonly process: ChildProcess;
  private readonly services;
  private readonly operations: Operations;
  private readonly events: PhoneEvent[] = [];
  /**
   * Requests that still wait for their outcome, by id.
   */
  private readonly evaluations = new Map<number, (outcome: Outcome) => void>();
  /**
   * Does nothing until the child waits for an event. Then it ends that wait.
   */
  private wake = () => {};
  private pendingCalls = 0;
  private lastId = 0;

  constructor(
    private readonly options: PhoneOptions,
    server: { url: string; chatPort: number },
    private readonly storage: Storage,
  ) {
    this.screen = screenOf(options.os, options.screenSize ?? "usual");
    this.services = createServices(storage, server, (name, event) => this.tell("emit", name, event));
    // The order matters: the file writing below replaces the one spread in from the services, and
    // calls it after looking at the text.
    this.operations = {
      ...this.services,
      settings: () => this.settings(),
      report: (kind, text) =>
        this.addProblem(withSourcePlaces(`${kind}: ${text}`, options.os).slice(0, 2000)),
      called: (name, parameters) => void this.calls.push({ name, parameters }),
      evaluated: (id, outcome) => this.evaluations.get(id)?.(outcome),
      // Returns at once, so the child is not held up. The outcome follows as an "answer" event
      // with this id.
      later: (id, name, parameters) => void this.answerLater(id, name, parameters),
      next: (ms) => this.nextEvent(ms),
      "fs.write": (uri, base64, append) => {
        if (uri.includes("/Log/")) this.readDebugLog(atob(base64));
        this.services["fs.write"](uri, base64, append);
      },
    };
    this.process = this.start();
  }

  /**
   * The options are spread first, so the values worked out here take the place of those left out.
   * Without an API level, for example, the phone reports 35.
   */
  private settings(): ReturnType<Operations["settings"]> {
    const { os, language, hasServices, apiLevel = 35 } = this.options;
    const keys = { GOOGLE_MAPS_API_KEY: "key", BUGSNAG_API_KEY: "0".repeat(32) };
    return {
      ...this.options,
      apiLevel,
      locale: language === "id" ? "id-ID" : "en-US",
      screen: this.screen,
      home: pathToFileURL(this.storage.home).href,
      manifest: appConfig(hasServices ? keys : {}),
      nativeApi: NATIVE_API[os],
      reactNativeVersion: { major, minor, patch },
    };
  }

  private start() {
    const engine = join(import.meta.dirname, "engine.cjs");
    // The fourth entry opens a pipe as file descriptor 3. Requests and answers go through it, so
    // what the app prints can't get mixed up with them.
    const child = spawn(process.execPath, [engine, `build/phoneTests/${this.options.os}.js`], {
      stdio: ["ignore", "inherit", "inherit", "pipe"],
    });
    // Both report the broken pipe of an engine that was stopped.
    const channel = (child.stdio[3] as Duplex).on("error", () => {});
    const lines = createInterface(channel).on("error", () => {});
    lines.on("line", async (line) => {
      const { name, args } = JSON.parse(line);
      // The answer carries no id, so the child can match it to its request only by order. What may
      // take long goes through "later" instead.
      channel.write(`${JSON.stringify(await this.perform(name, args))}\n`);
    });
    // Without this, a test would wait for ever on a request that the ended process can no longer
    // answer.
    child.on("exit", () => {
      for (const settle of this.evaluations.values()) settle({ error: "The engine ended" });
    });
    return child;
  }

  /**
   * Never rejects. A failure becomes text, as an Error would lose its message in JSON.
   */
  private async perform(name: keyof Operations, parameters: unknown[]): Promise<Outcome> {
    try {
      const operation = this.operations[name] as (...parameters: unknown[]) => unknown;
      return { value: await operation(...parameters) };
    } catch (error) {
      return { error: String(error) };
    }
  }

  private async answerLater(id: number, name: keyof Operations, parameters: unknown[]) {
    this.pendingCalls++;
    const outcome = await this.perform(name, parameters);
    // No await stands between this and the event, so the phone can't seem idle before its answer
    // is in the queue.
    this.pendingCalls--;
    this.tell("answer", id, outcome);
  }

  /**
   * Gives undefined when the time runs out with nothing queued. With 0 it looks without waiting.
   */
  private async nextEvent(ms: number) {
    if (this.events.length === 0 && ms > 0)
      await new Promise<void>((resolve) => {
        const timer = setTimeout(resolve, ms);
        this.wake = () => {
          clearTimeout(timer);
          resolve();
        };
      });
    return this.events.shift();
  }

  private readDebugLog(text: string) {
    for (const [line] of text.matchAll(/DEBUG .*(?:failed|[eE]rror):.*/g)) this.addProblem(`logged: ${line}`);
  }

  /** Notes an exception, a warning, a failure that the app only logs or a layout fault. */
  addProblem(text: string) {
    const problem = `${this.place}: ${text}`;
    // Sizes and times change while a screen is filled, which makes no further problem.
    const key = problem.replace(/\d/g, "");
    // The first text is kept, with its own numbers.
    if (!this.problems.has(key)) this.problems.set(key, problem);
  }

  /** What has gone wrong since the last call. */
  takeProblems() {
    const problems = [...this.problems.values()];
    this.problems.clear();
    return problems;
  }

  get isIdle() {
    // Waiting frames don't count as work. Another event in the queue does, since the app has yet
    // to take it.
    return this.pendingCalls === 0 && this.events.every(([name]) => name === "frames");
  }

  tell(...event: PhoneEvent) {
    // The event has to be in the queue before the wait ends, or the child would be given nothing.
    this.events.push(event);
    this.wake();
  }

  /** Sends an event that the phone answers with "evaluated". */
  request(createEvent: (id: number) => PhoneEvent): Promise<unknown> {
    const id = ++this.lastId;
    return new Promise((resolve, reject) => {
      this.evaluations.set(id, ({ value, error }) => {
        this.evaluations.delete(id);
        // The problems noted so far join the message, and are thereby taken: they won't be
        // reported again.
        if (error) reject(new Error([error, ...this.takeProblems()].join("\n")));
        else resolve(value);
      });
      this.tell(...createEvent(id));
    });
  }

  get hasEnded() {
    // Node sets this once the signal has been sent, so it is true as soon as the engine was
    // stopped.
    return this.process.killed;
  }

  /**
   * Unless it is kept, the home folder is deleted. When kept, the same storage object can be given
   * to a new engine, which then finds the files, values and secrets of this one.
   */
  stop({ keepsStorage = false } = {}) {
    this.process.kill("SIGKILL");
    this.services.close();
    if (!keepsStorage) rmSync(this.storage.home, { recursive: true, force: true });
  }
}
