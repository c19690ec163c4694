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

/** @public Sends one attendance record to the web plug-in. The queues use the QR service instead. */
export function sendOfflineQRAttendanceData(type: string, data: string): Promise<AxiosResponse<string>> {
  return callGETWebservice(WebServiceURL.API_DOMAIN + WebServiceURL.WEBPLUGIN_ATTENDANCE_URL, { type, data });
}
