import { useCallback } from "react";
import type { Action } from "redux";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useAppDispatch, useAppSelector } from "@/store/hooks";

/**
 * Has the store load lists at each focus, and again once the network is back after a failure. That leaves what is
 * stored on screen, so it only counts as one while nothing is. `action` must keep its identity.
 */
export function useDiscoveryLoad(action: Action, isStored: boolean) {
  const dispatch = useAppDispatch();
  const progress = useAppSelector((state) => state.discoveryRequestReducer[action.type]);
  const load = useCallback(() => void dispatch(action), [dispatch, action]);
  useOnFocus(load);
  const hasFailed = progress === "failed" && !isStored;
  useNetworkReturn(load, hasFailed);
  return { load, isLoading: progress === "running", hasFailed };
}
