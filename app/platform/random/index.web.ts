import type { Random } from "./types";

/**
 * Browsers offer `randomUUID` in secure contexts only, such as HTTPS pages and localhost.
 */
export const random: Random = {
  uuid: () => crypto.randomUUID(),
  // The browser throws when asked for more than 65536 bytes at once.
  bytes: (count) => crypto.getRandomValues(new Uint8Array(count)),
};
