import { useMemo, useState } from "react";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import type { RoomList } from "./RoomList";

interface Search {
  text: string;
  /** The list that was searched; none while it had not been read. */
  list?: RoomList;
  found: Set<string>;
}

/** Searches the loaded rooms when editing ends, and again when another list takes this one's place. */
export function useNameFilter(list: RoomList, rows: RoomListRow[] | undefined) {
  const [value, setValue] = useState("");
  const [search, setSearch] = useState<Search>();

  function run(text: string) {
    const matches = rows?.filter(({ name }) => name?.toLowerCase().includes(text.toLowerCase()));
    const found = new Set(matches?.map(({ seqid }) => seqid));
    setSearch(text === "" ? undefined : { text, list: rows && list, found });
  }
  if (search && rows && search.list !== list) run(search.text);

  return {
    isSearching: search !== undefined,
    shownRows: useMemo(
      () => (search ? rows?.filter(({ seqid }) => search.found.has(seqid)) : rows),
      [rows, search],
    ),
    field: {
      value,
      onEndEditingText: run,
      onChangeText(text: string) {
        setValue(text);
        if (text === "") setSearch(undefined);
      },
    },
  };
}
