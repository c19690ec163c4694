import { asText } from "@/core/json";
import { ScreenMetrics } from "@/core/look/metrics";
import type { ModalData } from "@/store/actions/modals";

type OverlayRequest = Partial<Record<"URL" | "Width" | "Height" | "Top" | "Left" | "AutoDismiss", unknown>>;

/** The chat server's request for a web overlay. Its numbers may come as texts; without them it fills the screen. */
export function mapTransparentOverlay(request: OverlayRequest): ModalData["TransparentWebModal"] {
  return {
    webURL: asText(request.URL),
    overlayStyle: {
      width: Number(request.Width) || ScreenMetrics.screenWidth,
      height: Number(request.Height) || ScreenMetrics.screenHeight,
      top: Number(request.Top) || 0,
      left: Number(request.Left) || 0,
    },
    autoDismissInterval: Number(request.AutoDismiss) || undefined,
  };
}
