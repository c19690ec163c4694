import { device } from "@/platform/device";
import { location } from "@/platform/location";
import type { Coordinate } from "@/platform/location/types";
import { HasHms, hasHuaweiServices } from "./HasHms";
import { checkLocationPermission, requestLocationPermission } from "./permissions";

const getGeoLocation = (mayAsk: boolean) =>
  location.currentPosition({ timeoutMs: 10_000, maximumAgeMs: 60_000, mayAsk });
const getHMSLocation = () => location.huaweiPosition();

async function findProvider() {
  if (device.os === "ios" || (await HasHms.isGMSAvailable())) return getGeoLocation;
  return (await hasHuaweiServices()) ? getHMSLocation : undefined;
}

/**
 * Gives nothing when there is no position, for whatever reason. Unless it may not ask, the member is asked for the
 * permission and to switch the location on, if need be.
 */
export async function getCurrentLocation({ mayAsk = true } = {}): Promise<Coordinate | undefined> {
  const locate = await findProvider();
  const isAllowed = mayAsk ? requestLocationPermission : checkLocationPermission;
  if (!locate || !(await isAllowed())) return undefined;
  return (await locate(mayAsk)) ?? undefined;
}
