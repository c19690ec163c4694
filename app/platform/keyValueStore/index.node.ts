/*
 * Keeps the values in a map in memory, so they last only as long as the process.
 */
import type { KeyValueStore } from "./types";

const values = new Map<string, string>();

export const keyValueStore: KeyValueStore = {
  getItem: async (key) => values.get(key) ?? null,
  setItem: async (key, value) => void values.set(key, value),
  removeItem: async (key) => void values.delete(key),
  getAllKeys: async () => [...values.keys()],
};
