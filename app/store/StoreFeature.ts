import type { Reducer } from "redux";
import type { Saga } from "redux-saga";
import type { RootState } from "./RootState";

export type SavedSlices = { [Name in keyof RootState]?: true | ((slice: RootState[Name]) => object) };

/** What a feature hands to the store. */
export interface StoreFeature {
  reducers: { [Name in keyof RootState]?: Reducer<RootState[Name]> };
  /** The slices that outlive a restart: `true` for the whole record, or a function that gives what to save. */
  saved: SavedSlices;
  /** Starts the feature's watchers. */
  saga: Saga;
}
