import type { SecureStore } from "./types";

// A browser has no keychain; this form only ever holds the development server's demo sessions.
const PREFIX = "secret:";

export const secureStore: SecureStore = {
  getItem: async (key) => localStorage.getItem(PREFIX + key),
  setItem: async (key, value) => localStorage.setItem(PREFIX + key, value),
  removeItem: async (key) => localStorage.removeItem(PREFIX + key),
};
