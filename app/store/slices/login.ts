/*
 * Holds the state of the member's sign-in and, in a second slice, the answer of an external one. A
 * request is recorded first; its answer marks the member as signed in with a blank session id, and
 * the user response then adds the id and the profile. Signing out puts both slices back to their
 * start.
 */
import { emailOf, type UserProfileInfo } from "@/core/user/UserProfileInfo";
import type {
  clearThirdPartyLoginResponse,
  LoginAnswer,
  LoginBody,
  loginFailed,
  onLoginResponse,
  onThirdPartyLoginResponse,
  onUserResponse,
  requestThirdPartyLogin,
  requestZRLogin,
  ThirdPartyLoginAnswer,
  ThirdPartyLoginBody,
  ThirdPartyStatusCode,
} from "@/store/actions/login";
import { type ActionOf, createReducer, resetOnSignOut } from "@/store/createReducer";

/**
 * Joins both request bodies with all fields optional, so `recordRequest` can serve either kind of
 * sign-in.
 */
type SignInFields = Partial<LoginBody & ThirdPartyLoginBody>;

export interface LoginState {
  isLoggedIn: boolean;
  /** The last sign-in request, without its credentials. */
  param: Omit<SignInFields, "password" | "token" | "csrfToken">;
  sessionId: string;
  response?: LoginAnswer;
  profile?: UserProfileInfo;
  /** The member's e-mail address; before an answer, that of the device's previous member. */
  userId: string;
}

function recordRequest(
  state: LoginState,
  request: { param: SignInFields; previousUserId: string },
): LoginState {
  // Credentials are taken out by name, so a new one has to be listed here to stay out of the
  // state. `deviceToken` remains in `param` and is dropped later, when the slice is saved.
  const { password, token, csrfToken, ...param } = request.param;
  // Overwrites `userId` even when `previousUserId` is its default empty string; the other fields
  // stay as they were.
  return { ...state, param, userId: request.previousUserId };
}

export const loginReducer = resetOnSignOut(
  createReducer<
    LoginState,
    ActionOf<
      | typeof requestZRLogin
      | typeof requestThirdPartyLogin
      | typeof onLoginResponse
      | typeof onUserResponse
      | typeof loginFailed
    >
  >(
    { isLoggedIn: false, param: {}, sessionId: "", userId: "" },
    {
      LOGIN_REQUEST: recordRequest,
      THIRD_PARTY_LOGIN_REQUEST: recordRequest,
      // The session id and the profile arrive together, so routing never pairs one member's with another's.
      LOGIN_RESPONSE: (state, { response }) => ({
        ...state,
        isLoggedIn: true,
        userId: emailOf(response) || state.userId,
        sessionId: "",
        profile: undefined,
        response,
      }),
      // An empty value never erases a known one: with "s1" in the state, a response without a
      // session id refreshes the profile and keeps "s1".
      USER_RESPONSE: (state, { response }) => ({
        ...state,
        isLoggedIn: true,
        userId: emailOf(response.data) || state.userId,
        sessionId: response.sessionId || state.sessionId,
        profile: response.data,
      }),
      // Lowers just the flag, so the request and `userId` remain readable after a failure.
      LOGIN_FAILED: (state) => ({ ...state, isLoggedIn: false }),
    },
  ),
);

interface ThirdPartyLoginState {
  statusCode?: ThirdPartyStatusCode;
  signInType: string;
  token: string;
  clientId: string;
  response?: ThirdPartyLoginAnswer;
}

/**
 * Serves as both start and cleared state, so clearing an empty slice yields the same object and no
 * change.
 */
const noThirdPartyAnswer = { signInType: "", token: "", clientId: "" };

/** Carries the answer of an external sign-in to the screen that has to act on it. */
export const thirdPartyLoginReducer = resetOnSignOut(
  createReducer<
    ThirdPartyLoginState,
    ActionOf<typeof onThirdPartyLoginResponse | typeof clearThirdPartyLoginResponse>
  >(noThirdPartyAnswer, {
    // The answer replaces the whole record, so no field of an earlier one survives. Its token
    // stays here until the slice is cleared or the member signs out.
    THIRD_PARTY_LOGIN_RESPONSE: (_, { type, ...answer }) => answer,
    CLEAR_THIRD_PARTY_LOGIN_RESPONSE: () => noThirdPartyAnswer,
  }),
);
