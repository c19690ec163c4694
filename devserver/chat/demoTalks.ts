/** The ids of the demo talks that tests name. Amira belongs to all of them, and to thirteen more. */
export const TALK = {
  /** In `lakeside`. Amira is its only admin; with Ben, Chloe and Dewi. It starts without messages. */
  committee: 1,
  /** In `lakeside`, with two admins, Amira and Ben. A conversation waits for both. */
  neighbours: 2,
  /** In `runners`. Ben is its only admin. A conversation waits for Amira. */
  sundayRun: 3,
} as const;

/** Asked for location reports at every handshake. */
export const TRACKED_MEMBER = "zara@example.com";

/** Has given no mobile number. */
export const MEMBER_WITHOUT_NUMBER = "umar@example.com";
