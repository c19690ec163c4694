import { device } from "@/platform/device";
import type { Coordinate } from "@/platform/location/types";
import { openURLSchemeWithCallback } from "./openLink";

/** Shows a place in the phone's maps app. Without one nothing happens. */
export const openMapLink = ({ latitude, longitude }: Coordinate) =>
  openURLSchemeWithCallback(
    device.os === "ios"
      ? `maps://maps.apple.com/?q=${latitude},${longitude}`
      : `google.navigation:q=${latitude}+${longitude}`,
  );
