import { useCallback, useRef, useState } from "react";
import { useStore } from "react-redux";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { refreshCarousels } from "@/posts/feed/feedRequests";
import type { RootState } from "@/store/RootState";
import { fetchPins, type PinLists, type PinnableCommunity, savePins } from "./api";
import { useSaveAndLeave } from "./useSaveAndLeave";

const NO_LISTS: PinLists = { pinned: [], other: [] };

/** The community goes to the end of the list that it was not in. */
function toggled({ pinned, other }: PinLists, community: PinnableCommunity): PinLists {
  const without = (list: PinLists["pinned"]) => list.filter((entry) => entry !== community);
  return pinned.includes(community)
    ? { pinned: without(pinned), other: [...other, community] }
    : { pinned: [...pinned, community], other: without(other) };
}

export function usePins() {
  const store = useStore<RootState>();
  const [lists, setLists] = useState<PinLists>();
  const [hasChanges, setHasChanges] = useState(false);
  const isTouched = useRef(false);
  useOnFocus(
    useCallback(() => {
      // What the member has changed stays, whenever the answer comes.
      void fetchPins().then((loaded) => loaded && !isTouched.current && setLists(loaded));
    }, []),
  );

  const change = useCallback((next: (current: PinLists) => PinLists) => {
    setLists((current) => current && next(current));
    isTouched.current = true;
    setHasChanges(true);
  }, []);

  const buttons = useSaveAndLeave(hasChanges ? lists : undefined, async (changed = lists) => {
    // Saving before the lists are known would clear the pins.
    if (!changed || !(await savePins(changed.pinned))) return false;
    refreshCarousels(store);
    return true;
  });

  return {
    ...(lists ?? NO_LISTS),
    ...buttons,
    togglePin: useCallback(
      (community: PinnableCommunity) => change((current) => toggled(current, community)),
      [change],
    ),
    reorder: (pinned: PinLists["pinned"]) => change((current) => ({ ...current, pinned })),
  };
}
