/*
 * Mounts the root navigation container and, around and above its screens, the overlays that exist
 * once. The container fills `navigationRef`, through which the navigation services and the back
 * key reach it. Theme and status bar follow one flag in the store, while the screens are a
 * constant element that a redraw here passes over.
 */
import { DarkTheme, DefaultTheme, NavigationContainer } from "@react-navigation/native";
import { StatusBar } from "react-native";
import { AlertHost } from "@/components/overlay/AlertHost";
import { LoadingOverlay } from "@/components/overlay/LoadingOverlay";
import { OfflineBanner } from "@/components/overlay/OfflineBanner";
import { OverlayHost } from "@/components/overlay/OverlayHost";
import { ScreenOverlays } from "@/components/overlay/ScreenOverlays";
import { TutorialModal } from "@/components/overlay/TutorialModal";
import { Palette } from "@/core/look/Palette";
import { navigationRef } from "@/navigation/NavigationService";
import { useBackKey } from "@/platform/hardwareBack/useBackKey";
import { useAppSelector } from "@/store/hooks";
import { TransparentWebModal } from "@/webapps/TransparentWebModal";
import { RootStackScreens } from "./RootStackScreens";
import { useImagePickerSheet } from "./root/useImagePickerSheet";
import { useRootListeners } from "./root/useRootListeners";
// Tells the navigation services when an open screen shows something else.
import "./sameRecords";

// Its own element, so that a change of theme does not draw the whole tree again.
const screens = <RootStackScreens />;

/**
 * Tells whether there was a screen to leave. The answer is taken before going back, since
 * afterwards it would describe the new state: with two screens open, one closes and the result is
 * true, although nothing is left to go back to. Before the container has mounted the result is
 * false.
 */
function leaveScreen(): boolean {
  const canGoBack = navigationRef.current?.canGoBack() ?? false;
  if (canGoBack) navigationRef.current?.goBack();
  return canGoBack;
}

/** The root container, and all that exists once above the screens. Each overlay reads its own slice. */
export function NavigationStack() {
  // Selects the flag alone, so that other changes to the theme slice cause no redraw.
  const isDark = useAppSelector((state) => state.themeReducer.isDark);
  useRootListeners();
  useImagePickerSheet();
  useBackKey(leaveScreen);

  return (
    <NavigationContainer
      ref={navigationRef}
      theme={isDark ? DarkTheme : DefaultTheme}
      documentTitle={{ enabled: false }}
    >
      <StatusBar
        barStyle={isDark ? "light-content" : "dark-content"}
        backgroundColor={isDark ? Palette.color.COLOR_BLACK : Palette.color.COLOR_WHITE}
      />
      <OverlayHost>
        {screens}
        <OfflineBanner />
      </OverlayHost>
      <ScreenOverlays />
      <AppLoadingOverlay />
      <TransparentWebModal />
      <TutorialModal />
      <AlertHost />
    </NavigationContainer>
  );
}

/**
 * A component apart, so that each step of `progressValue` redraws the loading overlay and not the
 * container with all its overlays.
 */
function AppLoadingOverlay() {
  const { isLoading, progressValue } = useAppSelector((state) => state.progressReducer);
  return <LoadingOverlay modalVisible={isLoading} progressValue={progressValue} />;
}
