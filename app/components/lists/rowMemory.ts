import { createContext, useCallback, useContext, useState } from "react";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";

interface RowMemory {
  get(key: string): unknown;
  /** Forgets the key when there is no value. */
  set(key: string, value: unknown): void;
}

/** What members have written into the rows of a list, which leave the tree when they are scrolled away. */
export const RowMemoryContext = createContext<RowMemory | undefined>(undefined);

/** The memory for one list. It keeps the screen open while a row holds anything unsent. */
export function useNewRowMemory(): RowMemory {
  const noteWork = useUnsentWork();
  const [values] = useState(() => new Map<string, unknown>());
  const [memory] = useState<RowMemory>(() => ({
    get: (key) => values.get(key),
    set(key, value) {
      if (value === undefined) values.delete(key);
      else values.set(key, value);
      noteWork(values.size > 0);
    },
  }));
  return memory;
}

/** `useState` that outlives its row. Elsewhere, or without a key, it is plain state. */
export function useRowState<Value>(key: string | undefined, initial: Value) {
  const memory = useContext(RowMemoryContext);
  const [value, setValue] = useState(() =>
    key === undefined ? initial : ((memory?.get(key) as Value | undefined) ?? initial),
  );
  const change = useCallback(
    (next: Value) => {
      if (key !== undefined) memory?.set(key, next === initial ? undefined : next);
      setValue(next);
    },
    [memory, key, initial],
  );
  return [value, change] as const;
}
