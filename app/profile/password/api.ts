/*
 * Sends a password change for the signed-in member. Both passwords are enciphered with the
 * device's id before the request is built, and the server's answer goes back for the caller to
 * check.
 */
import { convertPBEWithMD5AndDES } from "@/core/crypto/passwordCipher";
import { getDeviceUniqueId } from "@/core/deviceFacts";
import { WebServiceURL } from "@/core/WebServiceURL";
import { callPostLoginWS } from "@/core/webService/commonCalls";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

declare module "@/core/webService/operations" {
  interface Operations {
    changePassword: { body: { oldPassword?: string; newPassword: string }; answer: WebServiceResponse };
  }
}

/** Sends the passwords enciphered, and gives the answer unjudged. A forced change has no old password. */
export async function sendPasswordChange(
  newPassword: string,
  oldPassword?: string,
): Promise<WebServiceResponse> {
  // Read once and used for both passwords, so the two are enciphered with the same id.
  const deviceId = await getDeviceUniqueId();
  // A missing old password skips the cipher and stays undefined.
  const { data } = await callPostLoginWS(WebServiceURL.CHANGE_PASSWORD, {
    oldPassword: oldPassword && (await convertPBEWithMD5AndDES(oldPassword, deviceId)),
    newPassword: await convertPBEWithMD5AndDES(newPassword, deviceId),
  });
  return data;
}
