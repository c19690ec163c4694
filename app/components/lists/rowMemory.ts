import { createContext, useCallback, useContext, useState } from "react";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";

interface RowMemory {
  get(row: string, field: string): unknown;
  /** Forgets the field when there is no value. */
  set(row: string, field: string, value: unknown): void;
  forget(isGone: (row: string) => boolean): void;
}

/** What members have written into the rows of a list, which leave the tree when they are scrolled away. */
export const RowMemoryContext = createContext<RowMemory | undefined>(undefined);

/** The memory for one list. It keeps the screen open while a row holds anything unsent. */
export function useNewRowMemory(): RowMemory {
  const noteWork = useUnsentWork();
  const [memory] = useState<RowMemory>(() => {
    const rows = new Map<string, Map<string, unknown>>();
    return {
      get: (row, field) => rows.get(row)?.get(field),
      set(row, field, value) {
        const fields = rows.get(row) ?? new Map<string, unknown>();
        if (value === undefined) fields.delete(field);
        else fields.set(field, value);
        if (fields.size > 0) rows.set(row, fields);
        else rows.delete(row);
        noteWork(rows.size > 0);
      },
      forget(isGone) {
        for (const row of [...rows.keys()]) if (isGone(row)) rows.delete(row);
        noteWork(rows.size > 0);
      },
    };
  });
  return memory;
}

/** `useState` that outlives its row. Elsewhere, or without a `row`, it is plain state. */
export function useRowState<Value>(row: string | undefined, field: string, initial: Value) {
  const memory = useContext(RowMemoryContext);
  const [value, setValue] = useState(() =>
    row === undefined ? initial : ((memory?.get(row, field) as Value | undefined) ?? initial),
  );
  const change = useCallback(
    (next: Value) => {
      if (row !== undefined) memory?.set(row, field, next === initial ? undefined : next);
      setValue(next);
    },
    [memory, row, field, initial],
  );
  return [value, change] as const;
}
