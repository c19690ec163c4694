/*
 * Decides once, on mount, whether the system's map can be used or the plain one must take its
 * place. The answer comes asynchronously, so an empty view in the caller's style holds the space
 * until then, and `ref` has no handle yet.
 */
import Constants from "expo-constants";
import { useEffect, useState } from "react";
import { View } from "react-native";
import { device } from "@/platform/device";
import { mobileServices } from "@/platform/mobileServices";
import { PlainMap } from "./PlainMap";
import { SystemMap } from "./SystemMap";
import type { MapViewProps } from "./types";

/** Android's map crashes without a key, and stays blank without Google's services. */
const hasSystemMap = async (): Promise<boolean> =>
  device.os === "ios" || (Constants.expoConfig?.extra?.hasMapsKey === true && mobileServices.hasGoogle());

export function MapView(props: MapViewProps) {
  const [isAvailable, setIsAvailable] = useState<boolean>();
  // `void` keeps the promise from being returned, since React takes an effect's result for its
  // cleanup function.
  useEffect(() => void hasSystemMap().then(setIsAvailable), []);

  if (isAvailable === undefined) return <View style={props.style} />;
  return isAvailable ? <SystemMap {...props} /> : <PlainMap {...props} />;
}
