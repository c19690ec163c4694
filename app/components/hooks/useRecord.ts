import { useCallback, useLayoutEffect, useRef, useState } from "react";
import { nextMoment } from "@/core/recordChanges";
import { useNetworkReturn } from "./useNetworkReturn";
import { useOnFocus } from "./useOnFocus";
import { useScreenInFront } from "./useScreenInFront";

/**
 * What a request for a record has brought. "unchanged" is a good answer without its list, "gone" one without the
 * record, which the server no longer has. Nothing stands for a failure, as does rejecting.
 */
export type RecordAnswer<Loaded> = Loaded | "unchanged" | "gone" | undefined;

/** For `changedAt`: the record stays as it is. */
export const never = () => 0;

interface Options<Loaded> {
  /** When it was last changed (`core/recordChanges`). A return then asks only for what is missing, failed or older. */
  changedAt?(): number;
  /** What "unchanged" means while nothing is shown: the empty list. */
  empty?: Loaded;
  /** Gets each record that comes to be shown. */
  onRecord?(record: Loaded): void;
}

/**
 * What a screen shows from a single answer, as `usePagedList` does from many. It is asked for whenever the screen
 * comes to the front, and after a failure also when the network is back. Whatever brings no record keeps the one that
 * is there. `load` must be memoised: a new one starts afresh. Draw it with `RecordGate`.
 */
export function useRecord<Loaded extends object>(
  load: () => Promise<RecordAnswer<Loaded>>,
  options: Options<Loaded> = {},
) {
  interface State {
    load: typeof load;
    record?: Loaded;
    /** How the latest load has ended, when it brought nothing to show. */
    lack?: "failed" | "gone";
  }
  const [state, setState] = useState<State>({ load });
  const current: State = state.load === load ? state : { load };
  const latest = useRef({ shown: current, options });
  useLayoutEffect(() => {
    latest.current = { shown: current, options };
  });
  /** For what is shown, or on its way. Absent when it brought nothing. */
  const latestRequest = useRef<{ load: typeof load; askedAt: number }>(undefined);

  const reloadBy = useCallback(
    async (loadOnce: typeof load) => {
      const request = { load, askedAt: nextMoment() };
      latestRequest.current = request;
      setState((held) => ({ load, record: held.load === load ? held.record : undefined }));
      const answer = await loadOnce().catch(() => undefined);
      if (request !== latestRequest.current) return;

      const { shown, options } = latest.current;
      const record = answer === "unchanged" ? (shown.record ?? options.empty) : answer;
      if (!record || record === "gone") {
        latestRequest.current = undefined;
        return setState({ ...shown, lack: record ?? "failed" });
      }
      setState({ load, record });
      if (record !== shown.record) options.onRecord?.(record);
    },
    [load],
  );
  const reload = useCallback(() => reloadBy(load), [reloadBy, load]);
  useOnFocus(
    useCallback(() => {
      const { changedAt } = latest.current.options;
      const request = latestRequest.current;
      const isSettled = changedAt && request?.load === load && request.askedAt > changedAt();
      if (!isSettled) void reload();
    }, [load, reload]),
  );

  const isInFront = useScreenInFront();
  const hasFailed = current.lack === "failed";
  useNetworkReturn(reload, isInFront && hasFailed);

  return {
    record: current.record,
    /** The latest load was refused or got no answer. */
    hasFailed,
    /** The server no longer has the record. */
    isGone: current.lack === "gone",
    reload,
    /** `reload` by another request, this once. */
    reloadBy,
  };
}

export type RecordState<Loaded extends object> = ReturnType<typeof useRecord<Loaded>>;
