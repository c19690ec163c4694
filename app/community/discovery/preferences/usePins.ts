/*
 * Holds the pinned and other lists while a member rearranges them. The loaded record is shown
 * until the first change, and from then on the changed copy takes its place. Toggling and sorting
 * both go through `change`, and saving sends the pinned half.
 */
import { useCallback, useState } from "react";
import { useStore } from "react-redux";
import { useRecord } from "@/components/hooks/useRecord";
import { refreshCarousels } from "@/posts/feed/feedRequests";
import type { RootState } from "@/store/RootState";
import { fetchPins, type PinLists, type PinnableCommunity, savePins } from "./api";
import { useSaveAndLeave } from "./useSaveAndLeave";

const NO_PINS: PinLists = { pinned: [], other: [] };

/** The community goes to the end of the list that it was not in. */
function toggled({ pinned, other }: PinLists, community: PinnableCommunity): PinLists {
  // Compares by identity, so the entry must come from the current lists.
  const without = (list: PinLists["pinned"]) => list.filter((entry) => entry !== community);
  return pinned.includes(community)
    ? { pinned: without(pinned), other: [...other, community] }
    : { pinned: [...pinned, community], other: without(other) };
}

export function usePins() {
  const store = useStore<RootState>();
  const state = useRecord(fetchPins, { empty: NO_PINS });
  // What the member has changed stays, whenever an answer comes.
  const [changed, setChanged] = useState<PinLists>();
  const { record } = state;
  const lists = changed ?? record;

  const change = useCallback(
    (next: (current: PinLists) => PinLists) =>
      setChanged((current) => {
        // Starting from `current` lets several toggles in one go build on each other. Before the
        // record has loaded, `latest` is undefined and the change is dropped.
        const latest = current ?? record;
        return latest && next(latest);
      }),
    [record],
  );

  // Without changes `pins` arrives undefined and falls back to the loaded lists, so "SAVE" then
  // sends those.
  const buttons = useSaveAndLeave(changed, async (pins = lists) => {
    // Saving before the lists are known would clear the pins.
    if (!pins || !(await savePins(pins.pinned))) return false;
    refreshCarousels(store);
    return true;
  });

  return {
    state: { ...state, record: lists },
    ...buttons,
    togglePin: useCallback(
      (community: PinnableCommunity) => change((current) => toggled(current, community)),
      [change],
    ),
    reorder: (pinned: PinLists["pinned"]) => change((current) => ({ ...current, pinned })),
  };
}
