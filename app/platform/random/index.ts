/*
 * Draws UUIDs and random bytes from expo-crypto, which fills the new array and returns it.
 */
import { getRandomValues, randomUUID } from "expo-crypto";
import type { Random } from "./types";

export const random: Random = {
  uuid: randomUUID,
  bytes: (count) => getRandomValues(new Uint8Array(count)),
};
