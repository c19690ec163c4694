import { device } from "@/platform/device";
import { location } from "@/platform/location";
import type { Coordinate } from "@/platform/location/types";
import { HasHms, hasHuaweiServices } from "./HasHms";
import { requestLocationPermission } from "./permissions";

const getGeoLocation = () => location.currentPosition({ timeoutMs: 10_000, maximumAgeMs: 60_000 });
const getHMSLocation = () => location.huaweiPosition();

async function findProvider() {
  if (device.os === "ios" || (await HasHms.isGMSAvailable())) return getGeoLocation;
  return (await hasHuaweiServices()) ? getHMSLocation : undefined;
}

/** Asks for the permission if need be. Gives nothing when there is no position, for whatever reason. */
export async function getCurrentLocation(): Promise<Coordinate | undefined> {
  const locate = await findProvider();
  if (!locate || !(await requestLocationPermission())) return undefined;
  return (await locate()) ?? undefined;
}
