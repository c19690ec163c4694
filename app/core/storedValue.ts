import { keyValueStore } from "@/platform/keyValueStore";
import { secureStore } from "@/platform/secureStore";
import { Constant } from "./Constant";

const TRUE_MARKER = "boolean_true";
const FALSE_MARKER = "boolean_false";

export const SECRET_KEYS: readonly string[] = [Constant.ZR_SESSION_ID];

// Opaque texts that may look like numbers, and would lose digits if they were parsed.
const VERBATIM_KEYS: readonly string[] = [Constant.ZR_SESSION_ID, Constant.LOGIN_PARAM, Constant.FCM_TOKEN];

const storeOf = (key: string) => (SECRET_KEYS.includes(key) ? secureStore : keyValueStore);

function encode(value: unknown): string {
  if (typeof value === "boolean") return value ? TRUE_MARKER : FALSE_MARKER;
  return typeof value === "object" ? JSON.stringify(value) : String(value);
}

export function decodeStoredText(key: string, text: string): unknown {
  if (VERBATIM_KEYS.includes(key)) return text;
  if (text === TRUE_MARKER) return true;
  if (text === FALSE_MARKER) return false;
  try {
    return JSON.parse(text) ?? undefined;
  } catch {
    return text;
  }
}

/** Rejects when the store fails. */
export async function readStoredText(key: string): Promise<string | undefined> {
  return (await storeOf(key).getItem(key)) ?? undefined;
}

/** Writes the value, or removes the key when there is none. False when the store fails. */
export async function writeStoredValue(key: string, value: unknown): Promise<boolean> {
  try {
    if (value === undefined || value === null) await storeOf(key).removeItem(key);
    else await storeOf(key).setItem(key, encode(value));
    return true;
  } catch {
    return false;
  }
}
