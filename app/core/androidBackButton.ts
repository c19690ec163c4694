import { BackHandler } from "react-native";
import { device } from "@/platform/device";

/** While `consume` is true the hardware back button does nothing. Returns the function that undoes this. */
export function disableAndroidBackButton(consume: boolean): () => void {
  if (device.os !== "android") return () => {};
  const subscription = BackHandler.addEventListener("hardwareBackPress", () => consume);
  return () => subscription.remove();
}
