import type { PhoneInputValue } from "@/components/form/fieldValue";
import type { ServerList } from "@/core/json";
import { isLoggedIn } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { request } from "@/core/webService/request";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";

export interface ExistingAccount {
  userId?: string | null;
  /** UTC. Empty for an account that never signed in. */
  lastLoginDate?: string | null;
}

/** An answer whose `errorCode` is "E0104": the number belongs to other accounts. */
export interface NumberInUseAnswer extends WebServiceResponse {
  existingUserList?: ServerList<ExistingAccount>;
  /** The account that a Google sign-in is creating. */
  requestUserId?: string | null;
}

/** What an OTP is for. */
export const OTP_PURPOSE = { ACCOUNT_ACTIVATION: 1, NUMBER_PROOF: 2 } as const;

export interface ProofFields {
  type: "OTP" | "LOGIN";
  userId: string;
  /** Already enciphered. */
  password: string;
  otp: string;
}

declare module "@/store/actions/login" {
  interface ThirdPartyLoginAnswer extends NumberInUseAnswer {}
}

declare module "@/core/webService/operations" {
  interface Operations {
    requestOTP: {
      body: {
        email: string;
        cmntId: "";
        accActivation?: 1 | 2;
        os?: string;
        mobileNo?: string;
        region?: string;
      };
      answer: WebServiceResponse;
    };
    validateTransferMobileNo: {
      body: ProofFields & { mobileNo: string; region: string };
      answer: { csrfToken?: string; activation?: string };
    };
  }
}

/** During sign-up the server knows the number from the refused request; a signed-in member names it. */
export async function requestNumberOTP(email: string, { callingCode, mobile }: PhoneInputValue) {
  const target = (await isLoggedIn())
    ? { mobileNo: mobile, region: callingCode }
    : { accActivation: OTP_PURPOSE.NUMBER_PROOF };
  return request(WebServiceURL.REQUEST_OTP, { email, cmntId: "", ...target });
}

export function validateTransferMobileNo(proof: ProofFields, { callingCode, mobile }: PhoneInputValue) {
  return request(WebServiceURL.VALIDATE_MOBILE_NO, { ...proof, mobileNo: mobile, region: callingCode });
}
