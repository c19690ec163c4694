import type { Controls } from "./core/controls";

export type ControlClient = {
  [Name in keyof Controls]: (...values: Parameters<Controls[Name]>) => Promise<ReturnType<Controls[Name]>>;
};

/** The control routes of the server at `origin` as typed functions; usable from any process. */
export function createControlClient(origin: string): ControlClient {
  async function post(name: string, values: unknown[]) {
    const response = await fetch(`${origin}/dev/control/${name}`, {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      // JSON would turn an argument that was left undefined into null.
      body: JSON.stringify(values.slice(0, values.findLastIndex((value) => value !== undefined) + 1)),
    });
    if (!response.ok) throw new Error(`Control "${name}" failed: ${await response.text()}`);
    return (await response.json()).result;
  }

  return new Proxy({} as ControlClient, {
    // Without the exception for `then`, awaiting the client would post to the server.
    get: (_, name) =>
      typeof name === "string" && name !== "then" ? (...values: unknown[]) => post(name, values) : undefined,
  });
}
