/*
 * Describes a fixed Android phone for code that runs under Node.
 */
import type { Device } from "./types";

export const device: Device = {
  os: "android",
  osVersion: "14",
  apiLevel: 34,
  model: "Test phone",
  brand: "Test",
  uniqueId: async () => "test-device",
  locales: () => ["en-US"],
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
};

/**
 * Alters the shared object in place, so modules that have already imported `device` see the
 * change.
 */
export function setDevice(changes: Partial<Device>): void {
  Object.assign(device, changes);
}
