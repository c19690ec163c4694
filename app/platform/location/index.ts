/*
 * Finds the phone's position and reduces it to latitude and longitude. The system lookup prefers a
 * last known position that is recent enough, asks for a current one otherwise, and works under a
 * time limit. The Huawei lookup reads the last location from its own kit, and gives null without
 * it.
 */
import { Accuracy, getCurrentPositionAsync, getLastKnownPositionAsync } from "expo-location";
import { withTimeout } from "@/platform/support/withTimeout";
import { huawei } from "@/platform/vendors/huawei";
import type { Coordinate, Location } from "./types";

function toCoordinate(position: Partial<Coordinate> | null | undefined): Coordinate | null {
  const { latitude, longitude } = position ?? {};
  // Compares with undefined because 0 is a valid latitude and longitude.
  return latitude === undefined || longitude === undefined ? null : { latitude, longitude };
}

async function systemPosition(maxAge: number, mayAsk: boolean) {
  const position =
    (await getLastKnownPositionAsync({ maxAge }).catch(() => null)) ??
    (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: mayAsk }));
  return toCoordinate(position.coords);
}

export const location: Location = {
  currentPosition: ({ timeoutMs, maximumAgeMs, mayAsk }) =>
    withTimeout(systemPosition(maximumAgeMs, mayAsk), timeoutMs).catch(() => null),
  async huaweiPosition() {
    try {
      await huawei.HMSLocationKit?.init();
      return toCoordinate(await huawei.HMSFusedLocation?.getLastLocation());
    } catch {
      return null;
    }
  },
};
