import type { ReactElement } from "react";
import { ScreenOverlays } from "@/components/overlay/ScreenOverlays";
import { DrawingGuard } from "./DrawingGuard";

interface LaidOutScreen {
  navigation: { canGoBack(): boolean; goBack(): void };
  children: ReactElement;
}

/**
 * The `screenLayout` of every navigator. One screen's fault leaves the others, and the way to them, standing; and
 * each draws what is asked for above it.
 */
export const screenFrame = ({ navigation, children }: LaidOutScreen) => (
  <>
    <DrawingGuard goBack={navigation.canGoBack() ? navigation.goBack : undefined}>{children}</DrawingGuard>
    <ScreenOverlays />
  </>
);
