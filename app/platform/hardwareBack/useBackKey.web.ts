import { useEffect } from "react";
import { device } from "@/platform/device";
import { onHardwareBack } from "@/platform/hardwareBack";

/** Leaves the screen in view when nothing on it has answered the key first. `goBack` must keep its identity. */
export function useBackKey(goBack: () => boolean): void {
  useEffect(() => (device.os === "android" ? onHardwareBack(goBack) : undefined), [goBack]);
}
