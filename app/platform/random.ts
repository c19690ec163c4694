import { getRandomValues, randomUUID } from "expo-crypto";
import type { Random } from "./random.types";

// crypto-js looks for this global as it loads and Hermes has none, so import this module before it.
if (!("crypto" in globalThis)) Object.assign(globalThis, { crypto: { getRandomValues } });

export const random: Random = {
  uuid: randomUUID,
  bytes: (count) => getRandomValues(new Uint8Array(count)),
};
