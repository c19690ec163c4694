/*
 * Tells a page who the member is: names, contact details, counts, tokens, and a signed hash with
 * the time it was signed. Most answers are read from the session when asked for. The hash and its
 * time are kept in storage, and the commands that write or read them share one queue so that the
 * pair stays matched. The device and session ids, when asked for on their own, also depend on the
 * page's authorisation.
 */
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { convertHMACSHA256 } from "@/core/crypto/digests";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { getDeviceUniqueId } from "@/core/deviceFacts";
import { settings } from "@/core/settings";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { getMyEmailAddress, getUserFirstName, getUserMobileNumber } from "@/core/user/currentUser";
import { getSessionId } from "@/core/webService/envelope";
import { createTurns } from "@/platform/support/turns";
import { answers, type Command, type CommandFamily } from "./Command";

/**
 * Merges three optional fields into the existing profile type. This affects type checking only and
 * sets no values.
 */
declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    referralCode?: string | null;
    ownPostCount?: number | null;
    ownCommunityCount?: number | null;
  }
}

/**
 * Read again on each call, since the profile changes with the session and may be missing.
 */
const profile = () => AppSession.getInstance().userInfo;

// A page asks for a hash and its time in one go, and the two must belong together.
const inTurn = createTurns();

async function signHash(): Promise<string> {
  const deviceId = await getDeviceUniqueId();
  const time = getCurrentUTCDateString();
  // The signed text is email address, device id and time, joined without separators, and the
  // device id also ends the key. Whoever checks the hash must join them in the same order and use
  // the very same time text.
  const hash = convertHMACSHA256(getMyEmailAddress() + deviceId + time, settings.pageHashKey + deviceId);
  // Both values are stored before the turn ends, so a request for the time that is queued behind
  // this one reads the time that was just signed.
  await storeAsyncStorageData(Constant.ZR_HASH_UTC, time);
  await storeAsyncStorageData(Constant.ZR_HASH_VALUE, hash);
  return hash;
}

async function userInfo() {
  const { region, mobileNumber } = profile()?.customerAddress ?? {};
  // The number is sent only if both region and number are known, so a page never gets half of one.
  // The hash fields stay undefined until a first hash has been signed.
  return {
    MobileNumber: region && mobileNumber ? region + mobileNumber : "",
    DisplayName: getUserFirstName(),
    ReferralCode: profile()?.referralCode ?? "",
    DeviceID: await getDeviceUniqueId(),
    SessionID: await getSessionId(),
    Avatar: profile()?.avatar ?? "",
    MyPostCount: profile()?.ownPostCount ?? 0,
    MyCommunityCount: profile()?.ownCommunityCount ?? 0,
    HashDateTime: (await getStoredText(Constant.ZR_HASH_UTC)) || undefined,
    Hash: (await getStoredText(Constant.ZR_HASH_VALUE)) || undefined,
  };
}

/**
 * If the page may not read identity, the command isn't run and nothing is answered, not even an
 * empty text.
 */
const forStorePage =
  (command: Command): Command =>
  (call) =>
    call.authorisation.mayReadIdentity && command(call);

/** Who the member is. */
export const memberCommands: CommandFamily = {
  bare: {
    FIELDTYPE_DISPLAY_NAME: answers(getUserFirstName),
    FIELDTYPE_EMAIL: answers(getMyEmailAddress),
    FIELDTYPE_MOBILE_NUMBER: answers(() => {
      const { region, mobileNumber } = getUserMobileNumber();
      return region + mobileNumber;
    }),
    FIELDTYPE_DEVICE_ID: forStorePage(answers(getDeviceUniqueId)),
    FIELDTYPE_SESSION_ID: forStorePage(answers(() => getSessionId())),
    GET_USERPROFILE_AVATAR_FILENAME: answers(() => profile()?.avatar),
    GET_USERPROFILE_REFERRAL_CODE: answers(() => profile()?.referralCode),
    GET_USERPROFILE_POST_COUNT: answers(() => profile()?.ownPostCount ?? 0),
    GET_USERPROFILE_COMMUNITY_COUNT: answers(() => profile()?.ownCommunityCount ?? 0),
    // The details are gathered within one turn, because a signing between the two storage reads
    // could pair an old time with a new hash.
    GET_USERPROFILE_USER_INFO: ({ answerRaw }) => inTurn(userInfo).then(answerRaw),
    REQUEST_HMAC_SHA256_HASH: answers(() => inTurn(signHash)),
    REQUEST_HASH_UTC_DATE: answers(() => inTurn(() => getStoredText(Constant.ZR_HASH_UTC))),
    TOKEN: answers(() => AppSession.getInstance().token),
    FIELDTYPE_WEB_TOKEN: answers(({ authorisation }) => authorisation.webAppToken),
  },
};
