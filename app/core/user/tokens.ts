import { AppSession } from "@/core/AppSession";
import { AESEncrypt } from "@/core/crypto/aes";
import { mappingToken, splitDateStringForToken } from "@/core/crypto/dateScramble";
import { convertHMACSHA256, MD5Encryption } from "@/core/crypto/digests";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { getDeviceUniqueId } from "@/core/deviceFacts";
import { isLoggedIn } from "@/core/storage";
import { getSessionId } from "@/core/webService/envelope";
import { getMyEmailAddress } from "./currentUser";

/** Rebuilds the session's request token, which proves member and device to the plain GET services. */
export async function retrieveToken(): Promise<void> {
  if (!(await isLoggedIn())) return;

  const date = getCurrentUTCDateString();
  const identity = (await getDeviceUniqueId()) + (await getSessionId()) + getMyEmailAddress();
  const digest = convertHMACSHA256(identity + date, MD5Encryption(identity));

  const session = AppSession.getInstance();
  session.setTokenDate(date);
  session.setToken(mappingToken(digest, splitDateStringForToken(date)));
}

/** The token with which the server authorises a hosted page. Rejects before a request token exists. */
export async function generateWebviewAppToken(pageToken: string, pageAddress: string): Promise<string> {
  const { token, tokenDate } = AppSession.getInstance();
  const now = getCurrentUTCDateString().replace("T", " ").replace("Z", "");
  const cipherText = await AESEncrypt(
    [pageToken, now, pageAddress].join(":-:"),
    MD5Encryption(token).slice(0, 16),
  );
  return mappingToken(cipherText, splitDateStringForToken(tokenDate));
}
