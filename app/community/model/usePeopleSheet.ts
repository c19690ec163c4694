import { useCallback, useRef, useState } from "react";
import type { LoadPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";

/** An entry of the server's like and reservation lists. */
export interface Person {
  userId?: string | number | null;
  displayName?: string | null;
  name?: string | null;
  avatar?: string | null;
}

/** What a `PeopleListSheet` shows. Spread `sheet` on it. */
export function usePeopleSheet() {
  const [isOpen, setOpen] = useState(false);
  /** Absent while the sheet is closed, which then asks for nothing. */
  const source = useRef<LoadPage<Person>>(undefined);
  const list = usePagedList<Person>(
    async (start) => {
      const loadPage = source.current;
      const page = await loadPage?.(start);
      if (start === 0 && loadPage === source.current) {
        if (page) setOpen(true);
        else source.current = undefined;
      }
      return page;
    },
    { keyOf: ({ userId }) => userId || undefined, enabled: false },
  );

  const { replace } = list;
  const openModal = useCallback(
    (loadPage: LoadPage<Person>) => {
      source.current = loadPage;
      void replace();
    },
    [replace],
  );
  const onClose = useCallback(() => {
    source.current = undefined;
    setOpen(false);
  }, []);
  /** `openModal` opens the sheet once the first page is there. */
  return { openModal, sheet: { list, isOpen, onClose } };
}
