/*
 * Keeps one shared object of run-time values that can be read and changed without rendering.
 * Session values are inherited from `SessionState` and start over on `reset`, while the fields
 * declared here outlive it. Taking over a profile copies its settings into fields, mirrors two of
 * them to the redux store and writes the member's id to storage. The store's dispatcher has to be
 * set before that, or the mirrored values do not reach the store.
 */
import type { Action } from "redux";
import { appState } from "@/platform/appState";
import { setIsCommunityInterestConfigured, setShowCombinedTrendingTopList } from "@/store/actions/switches";
import { Constant } from "./Constant";
import type { TapRecord } from "./notifications/tapRecord";
import { SessionState, type SessionType } from "./SessionState";
import { writeStoredValue } from "./storedValue";
import { configValueOf, emailOf, type UserProfileInfo } from "./user/UserProfileInfo";

export type Dispatch = (action: Action) => unknown;

/** Run-time state that lives as long as the script and draws nothing by changing. */
export class AppSession extends SessionState {
  private static instance: AppSession | undefined;

  /**
   * Callers may keep the result, since `reset` refills this object and does not replace it.
   */
  static getInstance(): AppSession {
    AppSession.instance ??= new AppSession();
    return AppSession.instance;
  }

  // These describe the device or the running app rather than the member, so `reset` leaves them.
  appStateChange = appState.current();
  internetIsOffline = false;
  hasHMS = false;
  checkedHMS = false;
  openImagePicker = false;
  permissionWriteExternalStorageRequesting = false;
  socketClient: SessionType<"socketClient"> | undefined;
  /**
   * While this is unset, `dispatch` drops its actions and does not keep them for later.
   */
  reduxDispatcher: Dispatch | undefined;
  /** Stays after a logout, so it does not say whether anybody is signed in: `isLoggedIn` does. */
  userInfo: UserProfileInfo | undefined;

  /**
   * These setters only assign: they check nothing and tell the store nothing. Each is an arrow
   * function tied to this object, so it can be passed on as a plain callback.
   */
  readonly setSessionId = this.setterOf("sessionId");
  readonly setThemeId = this.setterOf("themeId");
  readonly setThemeCmntId = this.setterOf("themeCmntId");
  readonly setThemeTitle = this.setterOf("themeTitle");
  readonly setThemeColor = this.setterOf("themeColor");
  readonly setThemeColor2 = this.setterOf("themeColor2");
  readonly setTabBackgroundColor = this.setterOf("tabBackgroundColor");
  readonly setTabIconColor = this.setterOf("tabIconColor");
  readonly setSocketIsConnected = this.setterOf("socketIsConnected");
  readonly setInternetIsOffline = this.setterOf("internetIsOffline");
  readonly setSocketClient = this.setterOf("socketClient");
  readonly setHasHMS = this.setterOf("hasHMS");
  readonly setCheckedHMS = this.setterOf("checkedHMS");
  readonly setRefreshChatLandingDataWithId = this.setterOf("refreshChatLandingDataWithId");
  readonly setSocketTaskList = this.setterOf("socketTaskList");
  readonly setReloadChatLandingSocialChat = this.setterOf("reloadChatLandingSocialChat");
  readonly setReloadChatLandingAllChat = this.setterOf("reloadChatLandingAllChat");
  readonly setAppStateChange = this.setterOf("appStateChange");
  readonly setForceUpdateApp = this.setterOf("forceUpdateApp");
  readonly setContactDisplayNameList = this.setterOf("contactDisplayNameList");
  readonly setIsSocketInitialConnection = this.setterOf("isSocketInitialConnection");
  readonly setChatroomDraftMessageList = this.setterOf("chatroomDraftMessageList");
  readonly setQROfflinePromptDataList = this.setterOf("QROfflinePromptDataList");
  readonly setToken = this.setterOf("token");
  readonly setTokenDate = this.setterOf("tokenDate");
  readonly setEnableDebugLog = this.setterOf("enableDebugLog");
  readonly setOpenImagePicker = this.setterOf("openImagePicker");
  readonly setReduxDispatcher = this.setterOf("reduxDispatcher");
  readonly setHasNavigateWithLinking = this.setterOf("hasNavigateWithLinking");
  readonly setIsSuperUser = this.setterOf("isSuperUser");
  readonly setHideCreatePostOverview = this.setterOf("hideCreatePostOverview");
  /**
   * Shares its name with the imported redux action but changes only the field here; `setUserInfo`
   * updates both.
   */
  readonly setIsCommunityInterestConfigured = this.setterOf("isCommunityInterestConfigured");
  readonly setPermissionWriteExternalStorageRequesting = this.setterOf(
    "permissionWriteExternalStorageRequesting",
  );
  readonly setGPSPermissionData = this.setterOf("gpsPermissionData");
  readonly setPersonalisedCommunityInfo = this.setterOf("personalisedCommunityInfoCache");
  /**
   * Sets `shouldRefreshLandingInfo`, the flag that a notification tap also clears.
   */
  readonly setRefreshLandingInfo = this.setterOf("shouldRefreshLandingInfo");
  readonly setCustomizedLandingPost = this.setterOf("isCustomizedLandingPost");

  /** Dispatches to the store from outside the screens. Does nothing before the store exists. */
  dispatch(action: Action): void {
    this.reduxDispatcher?.(action);
  }

  /**
   * With `undefined` the fields above the early return are still rewritten, while the two flags
   * below it, the store and the stored id stay as they were.
   */
  setUserInfo(profile: UserProfileInfo | undefined): void {
    this.userInfo = profile;
    this.userEmailAddress = emailOf(profile);
    this.WSTimeout = configValueOf(profile, "WSTimeout");
    // Only an exact "Y" turns this on. It also overwrites what `setEnableDebugLog` set before.
    this.enableDebugLog = configValueOf(profile, "debug_mode") === "Y";
    this.postViewStayDuration = configValueOf(profile, "PostViewMs");
    this.showTrendingTopList = configValueOf(profile, "show_trending_top") === "Y";
    // A start without a profile must not wipe the last member's id.
    if (!profile) return;

    // Turns null into undefined but leaves false as it is.
    this.isCustomizedLandingPost = profile.isCustomizedLandingPost ?? undefined;
    this.isCommunityInterestConfigured = Boolean(profile.isCommunityInterestConfigured);
    // Sends the field assigned just above, so the order matters.
    this.dispatch(setIsCommunityInterestConfigured(this.isCommunityInterestConfigured));
    this.dispatch(setShowCombinedTrendingTopList(this.showTrendingTopList));
    // Not awaited, so the method returns without knowing whether the write has finished. The value
    // is the one that `emailOf` gave above.
    void writeStoredValue(Constant.ZR_USER_ID, this.userEmailAddress);
  }

  /**
   * Turns "12,15" into ["12", "15"]. Missing or empty input gives an empty list, because splitting
   * an empty text would leave one blank entry. Parts are not trimmed, so a space after a comma
   * stays in the id.
   */
  setPBThemeIdArr(commaSeparatedIds: string | undefined): void {
    this.pbThemeIds = commaSeparatedIds ? commaSeparatedIds.split(",") : [];
  }

  /**
   * The ids are kept as text, so the theme id is converted first: 15 matches "15".
   */
  isPBEnabledTheme(): boolean {
    return this.pbThemeIds.includes(String(this.themeId));
  }

  /**
   * Only appends, so an address added twice is in the list twice.
   */
  addToImageSourcesURICaches(uri: string): void {
    this.imageSourcesURICaches.push(uri);
  }

  /**
   * A tap also cancels a wanted refresh of the landing info; clearing the record with `undefined`
   * leaves that flag alone.
   */
  setfcmNotificationData(tap: TapRecord | undefined): void {
    if (tap) this.shouldRefreshLandingInfo = false;
    this.fcmNotificationData = tap;
  }

  /**
   * Copies the own properties of a fresh `SessionState` over this object, so references and
   * setters stay valid. `userInfo` and the other fields declared in this class are not touched.
   */
  reset(): void {
    Object.assign(this, new SessionState());
  }

  /**
   * Builds a setter whose value type follows from the field's name. Being a method, it already
   * exists when the field initialisers above call it.
   */
  private setterOf<Field extends keyof AppSession>(field: Field): (value: AppSession[Field]) => void {
    return (value) => {
      // The cast replaces the polymorphic `this` type with the class itself, so that the indexed
      // field has the same type as `value`.
      (this as AppSession)[field] = value;
    };
  }
}
