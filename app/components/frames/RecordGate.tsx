import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { TryAgain } from "@/components/buttons/TryAgain";
import type { RecordState } from "@/components/hooks/useRecord";
import { normalizePixel } from "@/core/look/metrics";

export interface RecordGateProps<Loaded extends object> {
  state: Pick<RecordState<Loaded>, "record" | "hasFailed" | "isGone" | "reload">;
  /** Shown until the first answer. */
  skeleton: ReactNode;
  /** Says that the server no longer has the record: a translated text. */
  gone?: string;
  children(record: Loaded): ReactNode;
}

/** Shows what `useRecord` has loaded. Until there is a record, a failure offers another try. */
export function RecordGate<Loaded extends object>({
  state,
  skeleton,
  gone,
  children,
}: RecordGateProps<Loaded>) {
  if (state.record !== undefined) return children(state.record);
  if (state.isGone && gone)
    return (
      <AppText centered style={styles.gone}>
        {gone}
      </AppText>
    );
  return state.hasFailed || state.isGone ? <TryAgain onPress={state.reload} /> : skeleton;
}

const styles = StyleSheet.create({ gone: { padding: normalizePixel(16) } });
