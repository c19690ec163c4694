// The channel to the driver, which runs in the tests' own process.
import type { Operations, PhoneEvent } from "../driver/operations";

declare global {
  /** Given by `engine.cjs`: sends a line to the driver and waits for its answer. */
  function __exchange(line: string): string;
}

type Answer<Name extends keyof Operations> = Awaited<ReturnType<Operations[Name]>>;

/** JSON would turn a style's NaN into null, as if there were no such style. */
const withoutNulls = (_key: string, value: unknown) =>
  typeof value === "number" && !Number.isFinite(value) ? String(value) : value;

/** Calls an operation of the driver as a synchronous native method would. */
export function ask<Name extends keyof Operations>(
  name: Name,
  ...args: Parameters<Operations[Name]>
): Answer<Name> {
  const { value, error } = JSON.parse(
    __exchange(JSON.stringify({ name, args }, name === "evaluated" ? withoutNulls : undefined)),
  );
  if (error) throw new Error(error);
  return value;
}

interface Waiting {
  resolve(value: never): void;
  reject(error: Error): void;
}
const waiting = new Map<number, Waiting>();
let lastId = 0;

/** Like `ask`, but the answer comes in a later turn, as a native promise's does. */
export function later<Name extends keyof Operations>(
  name: Name,
  ...args: Parameters<Operations[Name]>
): Promise<Answer<Name>> {
  return new Promise((resolve, reject) => {
    waiting.set(++lastId, { resolve, reject });
    ask("later", lastId, name, args);
  });
}

/** A native method that always answers the same. */
export const answers =
  <Value>(value?: Value) =>
  (): Promise<Value> =>
    later("echo", value) as Promise<Value>;

type Handlers = {
  [Event in PhoneEvent as Event[0]]: Event extends [string, ...infer Parameters]
    ? (...parameters: Parameters) => void
    : never;
};

/** What the driver can tell the phone, by name. `fabric.ts` adds the rest. */
export const on = {} as Handlers;

export function perform([name, ...parameters]: PhoneEvent) {
  (on[name] as (...parameters: unknown[]) => void)(...parameters);
}

Object.assign(on, {
  answer(id, { value, error }) {
    const { resolve, reject } = waiting.get(id) as Waiting;
    waiting.delete(id);
    if (error) reject(new Error(error));
    else resolve(value as never);
  },
  together: (events) => events.forEach(perform),
  async evaluate(id, source) {
    try {
      // biome-ignore lint/security/noGlobalEval: a test's own function arrives as text
      ask("evaluated", id, { value: await globalThis.eval(source) });
    } catch (error) {
      ask("evaluated", id, { error: String((error as Error)?.stack ?? error) });
    }
  },
} satisfies Partial<Handlers>);

export const settings = ask("settings");
export const isIos = settings.os === "ios";
