import { useState } from "react";
import { useAttendees } from "./useAttendees";
import { type EventListState, useEventList } from "./useEventList";

type TabName = "all" | "going";

/** A tab that is not `enabled` is stale: it loads when it is next selected. */
interface Tabs extends Record<TabName, { enabled: boolean; version: number }> {
  selected: TabName;
}

const START: Tabs = {
  selected: "all",
  all: { enabled: true, version: 0 },
  going: { enabled: false, version: 0 },
};

/** A community's two lists. Each keeps its rows while hidden, until a change on the other makes them stale. */
export function useCommunityEvents(cmntId: number | undefined) {
  const [tabs, setTabs] = useState(START);
  const { showAttendees, sheet } = useAttendees();

  function optionsOf(name: TabName, other: TabName, reload: () => void) {
    // The member may have moved to the other tab before the change was answered.
    const onChanged = () =>
      setTabs((now) => ({
        ...now,
        [other]: { enabled: now.selected === other, version: now[other].version + 1 },
      }));
    return {
      ...tabs[name],
      cmntId,
      isGoingTab: name === "going",
      dropsAnswered: name === "going",
      reloadOnFocus: tabs.selected === name,
      showAttendees,
      onChanged,
      onDeleted() {
        onChanged();
        reload();
      },
    };
  }

  const all: EventListState = useEventList(optionsOf("all", "going", () => all.list.reload()));
  const going: EventListState = useEventList(optionsOf("going", "all", () => going.list.reload()));

  return {
    all,
    going,
    sheet,
    isGoingTab: tabs.selected === "going",
    selectTab(isGoingTab: boolean) {
      const selected = isGoingTab ? "going" : "all";
      setTabs((now) => ({ ...now, selected, [selected]: { ...now[selected], enabled: true } }));
    },
  };
}
