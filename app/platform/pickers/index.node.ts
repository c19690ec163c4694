import type { Pickers, PickResult } from "./types";

/** What the next pickers will answer, in order, at once or later. With nothing left, the member cancels. */
export const nextPicks: (PickResult | Promise<PickResult>)[] = [];

const pick = async (): Promise<PickResult> => nextPicks.shift() ?? { status: "cancelled" };

export const pickers: Pickers = {
  camera: pick,
  library: pick,
  document: pick,
  latePictures: async () => ({ status: "cancelled" }),
};
