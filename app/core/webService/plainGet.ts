import type { AxiosResponse } from "axios";
import { objToQueryString, type QueryParameters } from "@/core/links/queryString";
import { WebServiceURL } from "@/core/WebServiceURL";
import { apiClient } from "./apiClient";

/** Gives whatever the server answers, as text. Rejects only when the request cannot be made. */
export function callGETWebservice(url: string, parameters?: QueryParameters): Promise<AxiosResponse<string>> {
  return apiClient.get(parameters ? `${url}?${objToQueryString(parameters)}` : url, {
    responseType: "text",
    validateStatus: () => true,
  });
}

/**
 * @public Sends one entry of the attendance list that hosted pages keep. The app only stores and clears
 * that list, and never sends it by itself; its own scans are replayed by `processQROfflineData`.
 */
export function sendOfflineQRAttendanceData(type: string, data: string): Promise<AxiosResponse<string>> {
  return callGETWebservice(WebServiceURL.API_DOMAIN + WebServiceURL.WEBPLUGIN_ATTENDANCE_URL, { type, data });
}
