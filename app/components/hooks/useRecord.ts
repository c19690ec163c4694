import { useCallback, useLayoutEffect, useRef, useState } from "react";
import { useNetworkReturn } from "./useNetworkReturn";
import { useOnFocus } from "./useOnFocus";
import { useScreenInFront } from "./useScreenInFront";

/**
 * What a screen shows from a single answer, as `usePagedList` does from many. It is asked for whenever the screen
 * comes to the front, and after a failure also when the network is back. A failed load keeps the record that is
 * there. `load` must be memoised: a new one starts afresh. Draw it with `RecordGate`.
 */
export function useRecord<Loaded>(
  load: () => Promise<Loaded | undefined>,
  {
    once = false,
    onRecord,
  }: {
    /** It stays as it is, so a return asks only for what is missing. */
    once?: boolean;
    /** Gets each record that comes to be shown. */
    onRecord?(record: Loaded): void;
  } = {},
) {
  const [state, setState] = useState<{ load: typeof load; record?: Loaded; hasFailed: boolean }>({
    load,
    hasFailed: false,
  });
  const current = state.load === load ? state : { load, hasFailed: false };
  const latestRequest = useRef(0);
  const listener = useRef(onRecord);
  useLayoutEffect(() => {
    listener.current = onRecord;
  });

  const reload = useCallback(async () => {
    const request = ++latestRequest.current;
    setState((held) => ({ load, record: held.load === load ? held.record : undefined, hasFailed: false }));
    const record = await load().catch(() => undefined);
    if (request !== latestRequest.current) return;
    setState((held) => ({ load, record: record ?? held.record, hasFailed: record === undefined }));
    if (record !== undefined) listener.current?.(record);
  }, [load]);
  const isSettled = useRef<typeof load>(undefined);
  useLayoutEffect(() => {
    isSettled.current = once && state.record !== undefined ? state.load : undefined;
  });
  useOnFocus(
    useCallback(() => {
      if (isSettled.current !== load) void reload();
    }, [load, reload]),
  );

  const isInFront = useScreenInFront();
  useNetworkReturn(reload, isInFront && current.hasFailed);

  return {
    record: "record" in current ? current.record : undefined,
    /** The latest load has brought nothing. */
    hasFailed: current.hasFailed,
    reload,
  };
}

export type RecordState<Loaded> = ReturnType<typeof useRecord<Loaded>>;
