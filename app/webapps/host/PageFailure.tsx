import { StyleSheet, View } from "react-native";
import { TryAgain } from "@/components/buttons/TryAgain";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import { Palette } from "@/core/look/Palette";

/** Stands where a page could not be loaded, which is tried again when the network is back. */
export function PageFailure({ reload }: { reload(): void }) {
  useNetworkReturn(reload);
  return (
    <View style={styles.cover}>
      <TryAgain onPress={reload} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { flex: 1, justifyContent: "center", backgroundColor: Palette.color.COLOR_WHITE_THREE },
});
