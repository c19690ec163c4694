import { ActionTypes } from "./ActionTypes";

/** What the server knows about a pair of coordinates. */
export interface AddressDetails {
  displayName?: string;
  placeName?: string;
  city?: string;
  country?: string;
}

export const setPostMapLocationData = (latitude: number, longitude: number, response: AddressDetails) => ({
  type: ActionTypes.POST_MAP_LOCATION_INFO,
  latitude,
  longitude,
  response,
});
