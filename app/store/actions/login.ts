import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { ActionTypes } from "./ActionTypes";

export const onUserResponse = (response: { data: UserProfileInfo; sessionId?: string }) => ({
  type: ActionTypes.USER_RESPONSE,
  response,
});

export const logOut = () => ({ type: ActionTypes.LOG_OUT });
