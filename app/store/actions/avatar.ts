import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { ActionTypes } from "./ActionTypes";

export const getUserAvatarURI = (userInfo: UserProfileInfo) => ({
  type: ActionTypes.GET_USER_AVATAR_URI,
  userInfo,
});

/** Without `avatarURI` the picture could not be had, and the same user keeps the earlier one. */
export const setUserAvatarURI = (userInfo: UserProfileInfo, avatarURI?: { uri?: string }) => ({
  type: ActionTypes.SET_USER_AVATAR_URI,
  userInfo,
  avatarURI,
});
