import { encipherPassword, getPlatformName, getPushToken } from "@/auth/credentials";
import type { NumberInUseAnswer } from "@/auth/numberProof/api";
import type { PhoneInputValue } from "@/components/form/fieldValue";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { WebServiceURL } from "@/core/WebServiceURL";
import { request } from "@/core/webService/request";

interface RegisterBody {
  chatUid: string;
  email: string;
  chatPassword: string;
  firstname: "";
  mobileno: string;
  region: string;
  os: string;
  token?: string;
  refreshToken?: string;
  activateViaOTP: 0 | 1;
  referralCode: string;
  csrfToken?: string;
  validateOnly?: true;
}

export interface RegisterAnswer extends UserProfileInfo, NumberInUseAnswer {
  sessionId?: string;
}

declare module "@/core/webService/operations" {
  interface Operations {
    "/register": { body: RegisterBody; answer: RegisterAnswer };
  }
}

export interface Registration
  extends Pick<RegisterBody, "email" | "activateViaOTP" | "referralCode" | "csrfToken" | "validateOnly"> {
  mobileNo: PhoneInputValue;
  /** As typed. */
  password: string;
}

export async function register({ mobileNo, password, ...fields }: Registration) {
  const token = fields.validateOnly ? "" : await getPushToken();
  return request(WebServiceURL.REGISTER, {
    ...fields,
    chatUid: fields.email,
    chatPassword: await encipherPassword(password),
    firstname: "",
    mobileno: mobileNo.mobile,
    region: mobileNo.callingCode,
    os: await getPlatformName(),
    token,
    refreshToken: token,
  });
}
