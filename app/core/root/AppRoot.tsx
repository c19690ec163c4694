/*
 * Wraps the app in the gesture, safe-area and store providers, then holds the screens back until
 * two things are through: the fonts, and the promise that `prepareFirstFrame` makes from the
 * store's `restored`. They finish in either order. Only then do the keyboard frame, the drawing
 * guard and `AppContainer` mount, so no effect of a screen runs before the stored state is there.
 */
import { useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { Provider } from "react-redux";
import { DrawingGuard } from "@/components/frames/DrawingGuard";
import { translate } from "@/core/i18n/translate";
import { useAppFonts } from "@/core/look/fonts";
import { Palette } from "@/core/look/Palette";
import { KeyboardFrame } from "@/platform/keyboard/KeyboardFrame";
import { AppContainer } from "./AppContainer";
import { restored, store } from "./appStore";
import { prepareFirstFrame } from "./startUp";

/** The frame that every screen lives in. Shows a spinner until what is stored has been read back. */
export function AppRoot() {
  return (
    <GestureHandlerRootView style={styles.frame}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <Provider store={store}>
          <PreparedApp />
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

function PreparedApp() {
  const hasFonts = useAppFonts();
  const [isPrepared, setIsPrepared] = useState(false);
  // The empty list starts the preparation once per mount. `void` keeps the promise from being
  // returned, as React accepts only a clean-up function from an effect.
  useEffect(() => void prepareFirstFrame(restored).then(() => setIsPrepared(true)), []);

  if (!hasFonts || !isPrepared) return <Spinner />;
  return (
    <KeyboardFrame doneText={translate("Done")}>
      <DrawingGuard>
        <AppContainer />
      </DrawingGuard>
    </KeyboardFrame>
  );
}

function Spinner() {
  return (
    <View style={styles.waiting}>
      <ActivityIndicator
        accessibilityLabel="zarnel"
        size="large"
        color={Palette.color.COLOR_ZARNEL_APRICOT}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: Palette.color.COLOR_WHITE },
  waiting: { flex: 1, alignItems: "center", justifyContent: "center" },
});
