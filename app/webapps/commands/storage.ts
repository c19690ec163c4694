import { decodeStoredText, readStoredText, writeStoredValue } from "@/core/storedValue";
import { createTurns } from "@/platform/support/turns";
import type { Command, CommandCall, CommandFamily } from "./Command";

// In arrival order, so that a page reads what it has just stored.
const inTurn = createTurns();

const withKey =
  (job: (key: string, call: CommandCall) => Promise<unknown>): Command =>
  (call) => {
    // Taken now: by the job's turn the view may show another page.
    const key = call.authorisation.storagePrefix + call.type;
    return inTurn(() => job(key, call));
  };

/** A page's own values inside the app's storage. */
export const storageCommands: CommandFamily = {
  json: {
    // Pages rely on 0 and false removing the key, as "" does.
    SET_GENERAL_DATA: withKey((key, { data }) => writeStoredValue(key, data || undefined)),
    RESET_GENERAL_DATA: withKey((key) => writeStoredValue(key, undefined)),
    GET_GENERAL_DATA: withKey(async (key, { type, answerRaw }) => {
      const text = (await readStoredText(key)) ?? "";
      answerRaw({ key: type, value: decodeStoredText(key, text) ?? "" });
    }),
  },
};
