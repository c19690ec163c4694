import type { CustomerAddress, UserProfileInfo } from "@/core/user/UserProfileInfo";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { ActionTypes } from "./ActionTypes";

export interface LoginBody {
  /** The e-mail address with the user-id prefix. */
  userId: string;
  /** Already enciphered. */
  password: string;
  os: string;
  /** The push token. */
  token?: string;
}

export interface ThirdPartyLoginBody {
  type: string;
  /** The external account's id token. */
  token: string;
  os: string;
  clientId: string;
  /** The push token. */
  deviceToken?: string;
  mobileNo?: string;
  region?: string;
  csrfToken?: string;
}

export interface LoginAnswer extends WebServiceResponse {
  sessionId?: string;
  lang?: string;
  customerAddressBean?: CustomerAddress | null;
  customerAddress?: CustomerAddress | null;
}

/** The sign-in screens merge in the further fields they read. */
export interface ThirdPartyLoginAnswer extends LoginAnswer {}

export const ThirdPartyStatus = {
  SIGNED_IN: 100,
  NEEDS_MOBILE_NUMBER: 101,
  LINKED: 103,
  MOBILE_NUMBER_IN_USE: "E0104",
} as const;

export type ThirdPartyStatusCode = (typeof ThirdPartyStatus)[keyof typeof ThirdPartyStatus];

/** `param` goes without the envelope, which is added when it is sent. */
export const requestZRLogin = (param: LoginBody, previousUserId = "") => ({
  type: ActionTypes.LOGIN_REQUEST,
  param,
  previousUserId,
});

export const requestThirdPartyLogin = (
  param: ThirdPartyLoginBody,
  signInType: string,
  token: string,
  clientId: string,
  previousUserId = "",
) => ({ type: ActionTypes.THIRD_PARTY_LOGIN_REQUEST, param, signInType, token, clientId, previousUserId });

export const onLoginResponse = (response: LoginAnswer) => ({ type: ActionTypes.LOGIN_RESPONSE, response });

export const onThirdPartyLoginResponse = (
  statusCode: ThirdPartyStatusCode,
  signInType: string,
  token: string,
  clientId: string,
  response: ThirdPartyLoginAnswer,
) => ({ type: ActionTypes.THIRD_PARTY_LOGIN_RESPONSE, statusCode, signInType, token, clientId, response });

export const clearThirdPartyLoginResponse = () => ({ type: ActionTypes.CLEAR_THIRD_PARTY_LOGIN_RESPONSE });

export const onUserResponse = (response: { data: UserProfileInfo; sessionId?: string }) => ({
  type: ActionTypes.USER_RESPONSE,
  response,
});

export const loginFailed = () => ({ type: ActionTypes.LOGIN_FAILED });

export const logOut = () => ({ type: ActionTypes.LOG_OUT });

/** The server knows the session no longer. Its message is alerted, and the member signs in anew. */
export const sessionExpired = (message: string, silent: boolean) => ({
  type: ActionTypes.SESSION_EXPIRED,
  message,
  silent,
});
