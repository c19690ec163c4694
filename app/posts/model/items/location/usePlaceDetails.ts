import { useEffect, useEffectEvent, useMemo, useState } from "react";
import { AppSession } from "@/core/AppSession";
import { GENERAL_APICallTag } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { asText } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { addDefaultHTTPParameter } from "@/core/webService/envelope";
import { callPostLoginWithRedux } from "@/core/webService/taggedRequest";
import type { Coordinate } from "@/platform/location/types";
import type { LocationContent } from "@/posts/model/content/PostContentItem";
import type { AddressDetails } from "@/store/actions/mapLocation";
import { useAppSelector } from "@/store/hooks";

/** The answer goes into the store's address cache, from where every item at the coordinate takes it. */
async function requestAddress({ longitude, latitude }: Coordinate) {
  const body = await addDefaultHTTPParameter(WebServiceURL.POST_LOGIN_BASE_URL, { longitude, latitude });
  callPostLoginWithRedux(GENERAL_APICallTag.GET_MAP_LOCATION_INFO, WebServiceURL.GET_ADDRESS_DETAILS, body);
}

const mapAddressDetails = (answer: AddressDetails): AddressDetails => ({
  displayName: asText(answer.displayName),
  placeName: asText(answer.placeName),
  country: asText(answer.country),
  city: asText(answer.city),
});

/** The place at a coordinate: as cached, as stored with the post, or else asked of the server. Failing that, its figures. */
export function usePlaceDetails(
  value: Pick<LocationContent, "mapInfo">,
  { latitude, longitude }: Coordinate,
  onFound?: (mapInfo: AddressDetails) => void,
): AddressDetails | undefined {
  const answer = useAppSelector(
    ({ postMapLocationInfoReducer: { mapInfoList } }) =>
      mapInfoList.find((entry) => entry.latitude === latitude && entry.longitude === longitude)?.response,
  );
  const cached = useMemo(() => answer && mapAddressDetails(answer), [answer]);

  const report = useEffectEvent((mapInfo: AddressDetails) => onFound?.(mapInfo));
  useEffect(() => {
    if (cached) report(cached);
  }, [cached]);

  const [isUnanswered, setUnanswered] = useState(() => AppSession.getInstance().internetIsOffline);
  useAppEvent(GENERAL_APICallTag.GET_MAP_LOCATION_INFO, (found) => {
    if (!found?.displayName) setUnanswered(true);
  });

  // A new value asks again, which is the only retry after a lookup that got no answer.
  useEffect(() => {
    const isSet = latitude !== 0 || longitude !== 0;
    if (isSet && !cached && !value.mapInfo) void requestAddress({ latitude, longitude });
  }, [value, cached, latitude, longitude]);

  return cached ?? value.mapInfo ?? (isUnanswered ? { displayName: `${latitude}, ${longitude}` } : undefined);
}
