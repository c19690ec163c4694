import { type ActionOf, createReducer, resetOnSignOut } from "@/store/createReducer";
import type { getLandingFailed, getLandingInfo, setLandingCache } from "./actions";

export interface LandingRequestState {
  /** What the feed is waiting for. Every outcome ends the wait, so no spinner outlives a failure. */
  pending?: "refresh" | "nextPage";
  /** What the last request was for, when it failed. */
  failed?: "refresh" | "nextPage";
}

export const landingRequestReducer = resetOnSignOut(
  createReducer<
    LandingRequestState,
    ActionOf<typeof getLandingInfo | typeof setLandingCache | typeof getLandingFailed>
  >(
    {},
    {
      GET_LANDING_INFO: (_, { latest }) => ({ pending: latest ? "refresh" : "nextPage" }),
      LANDING_CACHE: () => ({}),
      GET_LANDING_FAILED: ({ pending }) => ({ failed: pending }),
    },
  ),
);
