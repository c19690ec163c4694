import * as Keychain from "expo-secure-store";
import type { SecureStore } from "./types";

// Push messages are handled while the phone is locked, and need the session then.
const options = { keychainAccessible: Keychain.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const secureStore: SecureStore = {
  getItem: (key) => Keychain.getItemAsync(key, options),
  setItem: (key, value) => Keychain.setItemAsync(key, value, options),
  removeItem: (key) => Keychain.deleteItemAsync(key, options),
};
