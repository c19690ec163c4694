import { device } from "@/platform/device";
import { onHardwareBack } from "@/platform/hardwareBack";

/** While `consume` is true the hardware back button does nothing. Returns the function that undoes this. */
export function disableAndroidBackButton(consume: boolean): () => void {
  return device.os === "android" ? onHardwareBack(() => consume) : () => {};
}
