import { type ActionOf, createReducer, resetOnSignOut } from "@/store/createReducer";
import type {
  getLandingFailed,
  getLandingInfo,
  setLandingCache,
  setLatestSuggestedCmntList,
} from "./actions";

type Update = ActionOf<typeof setLatestSuggestedCmntList>;

export interface LandingRequestState {
  /** What the feed is waiting for. Every outcome ends the wait, so no spinner outlives a failure. */
  pending?: "refresh" | "nextPage";
  /** What the last request was for, when it failed. */
  failed?: "refresh" | "nextPage";
  /** What reached the feed during the wait. The server may have read the awaited answer before it. */
  updates: Update[];
}

const idle: LandingRequestState = { updates: [] };

const withUpdate = (state: LandingRequestState, update: Update): LandingRequestState =>
  state.pending ? { ...state, updates: [...state.updates, update] } : state;

export const landingRequestReducer = resetOnSignOut(
  createReducer<
    LandingRequestState,
    ActionOf<typeof getLandingInfo | typeof setLandingCache | typeof getLandingFailed> | Update
  >(idle, {
    GET_LANDING_INFO: (_, { latest }) => ({ pending: latest ? "refresh" : "nextPage", updates: [] }),
    LANDING_CACHE: () => idle,
    GET_LANDING_FAILED: ({ pending }) => ({ ...idle, failed: pending }),
    SET_LATEST_SUGGESTED_CMNT_LIST: withUpdate,
  }),
);
