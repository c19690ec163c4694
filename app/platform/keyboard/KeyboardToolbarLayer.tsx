import { StyleSheet, View } from "react-native";
import { KeyboardProvider, KeyboardToolbar } from "react-native-keyboard-controller";

/**
 * iOS's "previous, next, done" bar, which slides up with the keyboard. It comes with the first field that can ask
 * for it, ahead of the keyboard, since its libraries take an eighth of what a start evaluates.
 */
export function KeyboardToolbarLayer({ isShown, doneText }: { isShown: boolean; doneText: string }) {
  return (
    // Without a height it takes no touches from the app. The bar stands out above it.
    <View style={styles.foot}>
      {/* Preloading would open a keyboard of its own for a moment, and close that of a field tapped just then. */}
      <KeyboardProvider preload={false}>
        {isShown && <KeyboardToolbar doneText={doneText} />}
      </KeyboardProvider>
    </View>
  );
}

const styles = StyleSheet.create({ foot: { position: "absolute", right: 0, bottom: 0, left: 0, height: 0 } });
