import { BackHandler } from "react-native";

/** Handles Android's back button, the latest handler first. True consumes the press. Returns the remover. */
export function onHardwareBack(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", handler);
  return () => subscription.remove();
}
