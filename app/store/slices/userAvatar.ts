/*
 * Keeps the member's name and picture, replaced together by one action and blanked at sign-out.
 */
import { emailOf } from "@/core/user/UserProfileInfo";
import type { setUserAvatarURI } from "@/store/actions/avatar";
import { type ActionOf, createReducer, resetOnSignOut } from "@/store/createReducer";

interface UserAvatarState {
  userId: string;
  userName: string;
  userAvatar: string;
  /** An inline data address; none when the member has no picture. */
  userAvatarURI: { uri?: string };
}

export const userAvatarReducer = resetOnSignOut(
  createReducer<UserAvatarState, ActionOf<typeof setUserAvatarURI>>(
    { userId: "", userName: "", userAvatar: "", userAvatarURI: {} },
    {
      SET_USER_AVATAR_URI: (state, { userInfo, avatarURI }) => {
        const userId = emailOf(userInfo);
        // A missing `avatarURI` keeps the old picture if the address is unchanged, and gives `{}`
        // for another member. An `avatarURI` of `{}` is not missing, so it clears the picture.
        return {
          userId,
          userName: userInfo.firstName ?? "",
          userAvatar: userInfo.avatar ?? "",
          userAvatarURI: avatarURI ?? (userId === state.userId ? state.userAvatarURI : {}),
        };
      },
    },
  ),
);
