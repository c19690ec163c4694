import type { KeyValueStore } from "./types";

// Local storage is shared with the secrets and the make-believe phone, which `clear` must spare.
const PREFIX = "app:";

export const keyValueStore: KeyValueStore = {
  getItem: async (key) => localStorage.getItem(PREFIX + key),
  setItem: async (key, value) => localStorage.setItem(PREFIX + key, value),
  removeItem: async (key) => localStorage.removeItem(PREFIX + key),
  multiGet: async (keys) => keys.map((key) => [key, localStorage.getItem(PREFIX + key)]),
  async multiRemove(keys) {
    for (const key of keys) localStorage.removeItem(PREFIX + key);
  },
  getAllKeys: async () =>
    Object.keys(localStorage)
      .filter((key) => key.startsWith(PREFIX))
      .map((key) => key.slice(PREFIX.length)),
  clear: async () => keyValueStore.multiRemove(await keyValueStore.getAllKeys()),
};
