/*
 * Builds the actions for on/off settings, each a type with one boolean field. `rootReducers`
 * passes each creator, called with `false`, to `copyingReducer`, so the field name used here is
 * also the slice's: renaming `isDark` would change the state and the saved theme record.
 */
import { ActionTypes } from "./ActionTypes";

export const setIsDarkTheme = (isDark: boolean) => ({ type: ActionTypes.TOGGLE_THEME, isDark });

export const setSkipWelcome = (skip: boolean) => ({ type: ActionTypes.SKIP_WELCOME, skip });

export const setQuickAccessToChat = (enableQuickAccessToChat: boolean) => ({
  type: ActionTypes.QUICK_ACCESS_TO_CHAT,
  enableQuickAccessToChat,
});

export const setIsCustomizedLandingPost = (isCustomizedLandingPost: boolean) => ({
  type: ActionTypes.SET_LANDING_CUSTOM_FLAG,
  isCustomizedLandingPost,
});

export const setIsCommunityInterestConfigured = (status: boolean) => ({
  type: ActionTypes.SET_IS_COMMUNITY_INTEREST_CONFIGURED,
  status,
});

export const setIsManualCloseCustomiseInterest = (status: boolean) => ({
  type: ActionTypes.SET_IS_MANUAL_CLOSE_CUSTOMISE_INTEREST,
  status,
});

export const setShowCombinedTrendingTopList = (status: boolean) => ({
  type: ActionTypes.SET_SHOW_COMBINED_TRENDING_TOP_LIST,
  status,
});
