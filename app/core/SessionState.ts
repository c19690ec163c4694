import type { TapRecord } from "./notifications/tapRecord";
import type { VersionCheckInfo } from "./webService/VersionCheckInfo";

/**
 * The types of the session values that belong to the layers above. Their owners add the rows:
 *
 *     declare module "@/core/SessionState" {
 *       interface SessionTypes { socketClient: SocketClient }
 *     }
 *
 * For a list, the row gives the type of one entry.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface SessionTypes {}

export type SessionType<Field extends string> = Field extends keyof SessionTypes
  ? SessionTypes[Field]
  : unknown;

/** The part of the session that a logout puts back to these start values. */
export class SessionState {
  /** Each session's own, so that whatever has waited can tell whether its session is over. */
  identity: object = {};
  sessionId = "";
  /** The member has asked to sign out, and need not be told that the session is over. */
  isSigningOut = false;
  userEmailAddress = "";
  isSuperUser = false;
  forceUpdateApp: VersionCheckInfo | undefined = undefined;
  /** The request token, and the UTC time it was built from. */
  token = "";
  tokenDate = "";

  // The server's switches for this member
  WSTimeout = "";
  enableDebugLog = false;
  postViewStayDuration = "";
  showTrendingTopList = false;
  /** Absent when the profile says nothing of it, and then from the requests too. */
  isCustomizedLandingPost: boolean | undefined = undefined;
  isCommunityInterestConfigured = false;
  /** Themes whose members are offered the partner assistant. */
  pbThemeIds: string[] = [];

  // Theme
  themeId: string | number = "";
  themeCmntId: string | number = "";
  themeTitle = "";
  themeColor = "";
  themeColor2 = "";
  tabBackgroundColor = "";
  tabIconColor = "";

  // Home feed
  personalisedCommunityInfoCache: Partial<SessionType<"personalisedCommunityInfoCache">> = {};
  shouldRefreshLandingInfo = true;
  hideCreatePostOverview = false;
  imageSourcesURICaches: string[] = [];

  // What the app was opened by, waiting for the tab host
  hasNavigateWithLinking = false;
  fcmNotificationData: TapRecord | undefined = undefined;

  // Chat
  socketIsConnected = false;
  isSocketInitialConnection = true;
  /** Sent packets that wait for the server's reply. */
  socketTaskList: SessionType<"socketTaskList">[] = [];
  /** The users' pictures that are on their way, by e-mail. */
  avatarTransfers = new Map<string, { avatar: string; end: Promise<void> }>();
  /** The name of the picture that was fetched last for each user. */
  fetchedAvatars = new Map<string, string>();
  contactDisplayNameList: { email: string; displayName: string }[] = [];
  chatroomDraftMessageList: SessionType<"chatroomDraftMessageList">[] = [];
  refreshChatLandingDataWithId = "";
  reloadChatLandingSocialChat = false;
  reloadChatLandingAllChat = false;
  /** The chat server's request for location reports. */
  gpsPermissionData: SessionType<"gpsPermissionData"> | "" = "";

  QROfflinePromptDataList: SessionType<"QROfflinePromptDataList">[] = [];

  // Part of the session for the sake of what is to come: nothing reads these yet, so nothing fills them either.
  followedCommunity: SessionType<"followedCommunity">[] = [];
  nonFollowingCommunity: SessionType<"nonFollowingCommunity">[] = [];
  trendingListCache: SessionType<"trendingListCache">[] = [];
  homePostListCache: Partial<SessionType<"homePostListCache">> = {};
  lastBannerIndexCache = -1;
  preLoadPrivateChatroomList: SessionType<"preLoadPrivateChatroomList">[] = [];
  preLoadGroupTalkChatroomList: SessionType<"preLoadGroupTalkChatroomList">[] = [];
  reloadChatroomInfo = false;
  runInitializeSyncContact = false;
  doneReSyncContact = false;
}
