import type { ReactNode } from "react";
import { TryAgain } from "@/components/buttons/TryAgain";
import type { RecordState } from "@/components/hooks/useRecord";

export interface RecordGateProps<Loaded> {
  state: Pick<RecordState<Loaded>, "record" | "hasFailed" | "reload">;
  /** Shown until the first answer. */
  skeleton: ReactNode;
  children(record: Loaded): ReactNode;
}

/** Shows what `useRecord` has loaded. Until there is a record, a failure offers another try. */
export function RecordGate<Loaded>({ state, skeleton, children }: RecordGateProps<Loaded>) {
  if (state.record !== undefined) return children(state.record);
  return state.hasFailed ? <TryAgain onPress={state.reload} /> : skeleton;
}
