// Timers and the event loop, which React Native expects on the global object.
import { ask, later, on, perform, settings } from "./host";

interface Timer {
  at: number;
  every?: number;
  run(): void;
}
const timers = new Map<number, Timer>();
let lastId = 0;
let isPaused = false;

const addTimer =
  (repeats: boolean) =>
  (run: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) => {
    const delay = Number(ms) || 0;
    timers.set(++lastId, {
      at: Date.now() + delay,
      run: () => run(...args),
      every: repeats ? Math.max(delay, 1) : undefined,
    });
    return lastId;
  };
const setTimeout = addTimer(false);
const clear = (id: number) => void timers.delete(id);

export const isAway = () => isPaused;

let awayMs = 0;
/** A clock that stands still in the background. */
export const presentMs = () => Date.now() - awayMs;

/** A system screen or dialog. Android counts both as the background, and holds all timers meanwhile. */
export async function leaveApp(ms: number, iosState?: "inactive") {
  const state = settings.os === "android" ? "background" : iosState;
  if (state) on.emit("appStateDidChange", { app_state: state });
  isPaused = state === "background";
  await later("sleep", ms);
  if (isPaused) awayMs += ms;
  isPaused = false;
  if (state) setTimeout(() => on.emit("appStateDidChange", { app_state: "active" }));
}

export function reportUncaught(error: unknown) {
  ask("report", "uncaught", String((error as Error)?.stack ?? error));
}

/** One turn of the event loop: an event of the driver's or the timer that is due, whichever comes first. */
function turn() {
  const [id, timer] = isPaused
    ? []
    : [...timers].reduce<[number?, Timer?]>((first, entry) => {
        return !first[1] || entry[1].at < first[1].at ? entry : first;
      }, []);
  const event = ask("next", timer ? timer.at - Date.now() : 1000);
  try {
    if (event) perform(event);
    else if (id && timer && timer.at <= Date.now()) {
      if (timer.every) timer.at = Date.now() + timer.every;
      else timers.delete(id);
      timer.run();
    }
  } catch (error) {
    reportUncaught(error);
  }
}

Object.assign(globalThis, {
  setTimeout,
  setInterval: addTimer(true),
  clearTimeout: clear,
  clearInterval: clear,
  cancelAnimationFrame: clear,
  requestAnimationFrame: (run: (time: number) => void) => setTimeout(() => run(Date.now()), 16),
  nativePerformanceNow: () => Date.now(),
  __turn: turn,
  __uncaught: reportUncaught,
});
