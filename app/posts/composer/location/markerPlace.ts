import { Keyboard } from "react-native";
import { Constant } from "@/core/Constant";
import { delay } from "@/core/delay";
import { getCurrentLocation } from "@/core/device/currentLocation";
import { requestLocationPermission } from "@/core/device/permissions";
import { getImage, storeBase64ImageDataIntoFileSystem } from "@/core/files/localFiles";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { NavigationService } from "@/navigation/NavigationService";
import type { Coordinate } from "@/platform/location/types";
import type { LocationContent } from "@/posts/model/content/PostContentItem";

const DEFAULT_COORDINATE: Coordinate = { latitude: 3.15778, longitude: 101.712161 };
const SNAPSHOT_FILE = "temp_location_snapshot.jpg";
const MODAL_DELAY_MS = 1000;

/** Where the marker goes: the phone's position, or `preferred` in its stead. Nothing without the permission. */
export async function locateMarker(preferred?: Coordinate): Promise<Coordinate | undefined> {
  if (!(await requestLocationPermission().catch(() => false))) return undefined;
  const position = await getCurrentLocation().catch(() => undefined);
  const { latitude, longitude } = position ? (preferred ?? position) : DEFAULT_COORDINATE;
  return { latitude, longitude };
}

/** Finds the marker's start under the overlay, and calls `open` once that has gone, unless the member has too. */
export async function prepareMarkerModal(open: (start: Coordinate) => void, editedPlace?: Coordinate) {
  const isStillHere = NavigationService.whileHere();
  const start = await withLoadingOverlay(() => locateMarker(editedPlace));
  if (!start) return;
  await delay(MODAL_DELAY_MS);
  if (isStillHere()) open(start);
}

export const storeSnapshot = (base64: string) =>
  storeBase64ImageDataIntoFileSystem(SNAPSHOT_FILE, Constant.ZR_COMMUNITY_IMAGE_PATH, base64);

/** The confirmed place with the snapshot that the modal stored; nothing when that cannot be read. */
export async function readMarkedPlace({
  latitude,
  longitude,
}: Coordinate): Promise<LocationContent | undefined> {
  Keyboard.dismiss();
  const uri = await getImage(SNAPSHOT_FILE).catch(() => undefined);
  return uri === undefined ? undefined : { latitude, longitude, uri };
}
