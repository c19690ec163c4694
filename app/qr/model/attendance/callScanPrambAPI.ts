import { AppSession } from "@/core/AppSession";
import { apiClient } from "@/core/webService/apiClient";

const DEFAULT_TIMEOUT_MS = 30_000;

/** A plain GET that gives any status with its text. Rejects on a transport error or a time-out. */
export async function callScanPrambAPI(url: string): Promise<{ status: number; data: string }> {
  const { status, data } = await apiClient.get<string>(url, {
    headers: { "Content-Length": 0, "Content-Type": "text/plain" },
    // The client drops the content type of a request without any body.
    data: "",
    responseType: "text",
    timeout: Number(AppSession.getInstance().WSTimeout) || DEFAULT_TIMEOUT_MS,
    validateStatus: () => true,
  });
  return { status, data };
}
