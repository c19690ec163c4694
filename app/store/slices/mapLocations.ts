/*
 * Collects the address details looked up for coordinates, with the latest answer for a pair
 * replacing the earlier one.
 */
import type { AddressDetails, setPostMapLocationData } from "@/store/actions/mapLocation";
import { type ActionOf, createReducer } from "@/store/createReducer";

interface MapLocationState {
  /** One entry for each pair of coordinates that has been looked up. */
  mapInfoList: { latitude: number; longitude: number; response: AddressDetails }[];
}

export const postMapLocationInfoReducer = createReducer<
  MapLocationState,
  ActionOf<typeof setPostMapLocationData>
>(
  { mapInfoList: [] },
  {
    POST_MAP_LOCATION_INFO: (state, { type, ...place }) => {
      const mapInfoList = [...state.mapInfoList];
      // Compares exactly, so 1.3 and 1.30001 are separate places.
      const known = mapInfoList.findIndex(
        ({ latitude, longitude }) => latitude === place.latitude && longitude === place.longitude,
      );
      // With two entries, an unknown pair is written to index 2 and thus appended, while a match
      // at 0 overwrites that entry in the copy.
      mapInfoList[known < 0 ? mapInfoList.length : known] = place;
      return { mapInfoList };
    },
  },
);
