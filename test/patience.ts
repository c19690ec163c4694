import { vi } from "vitest";

/** Longer than a busy machine takes. By itself, Vitest gives up after a second. */
const PATIENCE_MS = 20_000;

type Wait = typeof vi.waitFor | typeof vi.waitUntil;

const patient = <Patient extends Wait>(wait: Patient) =>
  ((check: () => unknown, options?: Parameters<Wait>[1]) =>
    wait(check, typeof options === "number" ? options : { timeout: PATIENCE_MS, ...options })) as Patient;

vi.waitFor = patient(vi.waitFor);
vi.waitUntil = patient(vi.waitUntil);
