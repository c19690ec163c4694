/*
 * Gathers the app's fixed texts, switches and identifiers into one `Constant` object, with a few
 * small tables exported beside it. The groups above it are copied in by spreading, so a key
 * repeated in a later group would silently replace the earlier one. Values that come from
 * `settings` are getters written in the final literal and are looked up at each read. In a spread
 * group such a getter would run once, while this module loads, and leave a plain copy behind.
 */
import { settings } from "./settings";

/**
 * The versions are text, so `<` compares them character by character: "2.1.10" comes before
 * "2.1.5", and "100" before "38". A test of order has to compare the parts as numbers.
 */
const identity = {
  APP_TITLE: "zarnel",
  ZARNEL_APPNAME: "zarnel",
  IOS: "2.1.5",
  ANDROID: "2.1.5",
  WEBPLUGIN_VERSION_NUMBER: "38",
  ZR_APP_UPDATE: { NOT_REQUIRED: "N", OPTIONAL: "O", FORCE: "Y", PROMPT: "Prompt" },
  NOTIFICATION_CHANNEL_ID: "com.qmt.zarnel.community.default_notification_channel_id",
} as const;

// Not `as const`: the code for either value of a switch has to keep compiling.
const buildSwitches = {
  IS_ZARNEL: true,
  DEFAULT_SHOW_POWERWORDING: false,
  SHOW_CUSTOM_BACKGROUND_IMAGE: true,
  CUSTOM_SUBNAV_IMAGE: false,
  DEMO_LAYOUT_SHOWING: false,
  HIDE_GROUP_TALK: false,
  HIDE_CHATBOT: false,
  SHOW_GT_LIST_ADV: false,
  ENABLE_MARKETPLACE: true,
  ENABLE_SIRENTA: false,
  ENABLE_WEBAPP: true,
  ENABLE_CREATE_POST_URLSCHEME: true,
  ENABLE_CONVERT_WS_TO_SOCKET: false,
  SEARCH_HASHTAG_DEMO: false,
  IS_PEBLO_DEMO: false,
  SHOW_2ND_ROW_ACTION_BTNS: true,
  SHOW_KBRU_SHORTCUT_BUTTON: false,
  CUSTOM_EULA: "",
  CUSTOM_PDPA: "",
  ZARNEL_USERID_PREFIX: "",
  ZARNEL_USERID_PREFIX_REGEX: "",
};

/**
 * The values do not follow from the keys: TAB_NAME_HOME is "News Feed" and TAB_NAME_SUBMENU is
 * "Menu". Compare with the constant, not with a text guessed from its name.
 */
const tabNames = {
  TAB_NAME_HOME: "News Feed",
  TAB_NAME_NOTIFICATION: "Notifications",
  TAB_NAME_SCANPRAMB: "ScanPramb",
  TAB_NAME_WEBAPP: "WEBAPP",
  TAB_NAME_MARKETPLACE: "Marketplace",
  TAB_NAME_SUBMENU: "Menu",
  TAB_NAME_EVENT: "Events",
} as const;

/**
 * Names that stored values are kept under. A key on the left can be renamed along with its uses,
 * but a changed text on the right leaves whatever an installed app has stored under the old one
 * unread. CHAT, ZR_DATA_USAGE and ZR_SELECTED_THEME are groups of names, not names themselves.
 */
const storageKeys = {
  ZR_USER_ID: "zr_userId",
  ZR_SESSION_ID: "zr_sessionId",
  ZR_USER_PROFILE_INFO: "zr_userProfileInfo",
  ZR_LOCALE_CODE: "zr_locale_code",
  LOGIN_PARAM: "LOGIN_PARAM",
  LAUNCH_APP_ANNOUNCEMENT: "launchAppAnnouncement",
  NOTIFICATION_FLAG: "notificationFlag",
  FCM_TOKEN: "fcm_token",
  ALLOW_NOTIFICATION_FLAG: "allow_notification_flag",
  SKIP_WELCOME_SCREEN_FLAG: "skip_welcome_screen_flag",
  QUICK_ACCESS_TO_CHAT: "quick_access_to_chat",
  LOCALE_FLAG: "locale",
  LOGGED_IN: "user_logged_in",
  USER_DONE_INITIALIZE: "user_done_initialize",
  DONE_REQUEST_CONTACT_PERMISSION: "done_request_contact_permission",
  AWAY_FROM_INITIALIZE_SCREEN: "user_away_from_initialize_screen",
  SYNC_CONTACT_SUCCESS: "SYNC_CONTACT_SUCCESS",
  USER_CONTACT_PERMISSION: "USER_CONTACT_PERMISSION",
  BLOCKED_USER_LIST: "BLOCKED_USER_LIST",
  SHOULD_REFRESH_LANDING_INFO: "should_refresh_landing_info",
  IS_SUPERUSER: "isSuperUser",
  WEBPLUGIN_VERSION: "WEBPLUGIN_VERSION",
  TUTORIAL_SHOWED: "TUTORIAL_SHOWED",
  HIDE_CREATE_POST_OVERVIEW: "HIDE_CREATE_POST_OVERVIEW",
  DISCOVER_CMNT_TUTORIAL_SHOW: "DISCOVER_CMNT_TUTORIAL_SHOW",
  QR_ATTENDANCE_OFFLINE_DATA: "QR_ATTENDANCE_OFFLINE_DATA",
  SCAN_PRAMB_OFFLINE_CALLS: "SCAN_PRAMB_OFFLINE_CALLS",
  GPS_PERMISSION: "GPS_PERMISSION",
  GPS_PERMISSION_INTERVAL: "GPS_PERMISSION_INTERVAL",
  /** The member whose chats the local database holds. Outlives a logout. */
  CHAT_DATABASE_OWNER: "zr_chatDatabaseOwner",
  /** Messages that this member has deleted for everyone, until the server answers. Outlives a logout too. */
  UNANSWERED_RECALLS: "zr_unansweredRecalls",
  /** Posts whose picker is open, or was when the app ended. */
  POSTS_BEHIND_PICKERS: "POSTS_BEHIND_PICKERS",
  ZR_HASH_UTC: "ZR_HASH_UTC",
  ZR_HASH_VALUE: "ZR_HASH_VALUE",
  CHAT: {
    DONE_CALL_GC_CMNTID_LIST: "DONE_CALL_GC_CMNTID_LIST",
    DONE_GET_ALL_GROUP_TALK_LIST: "DONE_GET_ALL_GROUP_TALK_LIST",
  },
  ZR_DATA_USAGE: {
    IMAGE: "dataUsageImage",
    AUDIO: "dataUsageAudio",
    DOCUMENT: "dataUsageDocument",
    VIDEO: "dataUsageVideo",
  },
  ZR_SELECTED_THEME: {
    THEME_ID: "themeId",
    THEME_VERSION_ID: "themeVersionId",
    THEME_PREVIOUS_VERSION_ID: "previous_themeVersionId",
    THEME_SPLASH_IMAGE: "splashImage",
    THEME_SPLASH_IMAGE_NEW: "splashImageNew",
    THEME_SPLASH_IMAGE_NEW_BG: "splashImageNewBG",
    THEME_SPLASH_NEW_BOTTOM_MEDIA: "splashImageNewBottomMedia",
    THEME_COLOR: "themeColor",
    THEME_COLOR2: "themeColor2",
    THEME_COLOR3: "themeColor3",
    THEME_COLOR4: "themeColor4",
    THEME_TITLE: "themeTitle",
    THEME_COMMUNITY_ID: "theme_communityId",
    SELECTED_PERSONALISE_COMMUNITY: "selected_personalise_community",
    THEME_POWEREDBY_VARIANT: "poweredByVariant",
    IS_CUSTOM_SPLASH: "zr_is_custom_splash",
  },
} as const;

/** Relative to the documents folder. */
const folders = {
  ZR_SPLASH_SCREEN_IMAGE_PATH: "/zarnel/SplashScreen/",
  ZR_COMMUNITY_IMAGE_PATH: "/zarnel/Community/",
  ZR_CONTACT_IMAGE_PATH: "/zarnel/Contact/",
  ZR_WEBPLUGIN_PATH: "/zarnel/WebPlugin/",
  ZR_CHAT_PATH: "/zarnel/Chat/",
  WEB_PLUGIN_STANDARD_FILE_NAME: "RevampWebPluginVersion",
  WEB_PLUGIN_HTML: "QRScanning.html",
} as const;

/**
 * Sender and listener meet only through the text, and some texts differ from their keys:
 * ON_USERPROFILE_EDITED is "ON_USERPROFILE_CHANGED", and RELOAD_HOME_PAGE is written with spaces.
 * A listener given the key's spelling would simply never be called.
 */
const eventNames = {
  HANDLE_FCM_NOTIFICATION: "HANDLE_FCM_NOTIFICATION",
  NAVIGATE_TO_NOTIFICATION_PAGE: "NAVIGATE_TO_NOTIFICATION_PAGE",
  UPDATE_UNREAD_NOTIFICATION: "UPDATE_UNREAD_NOTIFICATION",
  CLEAR_UNREAD_NOTIFICATION: "CLEAR_UNREAD_NOTIFICATION",
  RELOAD_POST_DETAILS_PAGE: "RELOAD POST DETAILS PAGE",
  RELOAD_SCANPRAMB_PAGE: "RELOAD SCAN PRAMB PAGE",
  RELOAD_HOME_PAGE: "RELOAD HOME PAGE",
  HOME_FEED_CONFIG: "HOME_FEED_CONFIG",
  ON_USERPROFILE_EDITED: "ON_USERPROFILE_CHANGED",
  ON_APPUPDATE_CHECK: "ON_APPUPDATE_CHECK",
  ADDRESS_BOOK_SYNC: "ADDRESS_BOOK_SYNC",
  GENERAL_EVENT_EMIT: {
    ON_DONE_SYNC_CONTACT: "ON_DONE_SYNC_CONTACT",
    RELOAD_CHAT_LANDING_ALL_BADGE_COUNT: "RELOAD_CHAT_LANDING_ALL_BADGE_COUNT",
    ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM: "ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM",
    RELOAD_PEBLO_PROFILE_SCREEN: "RELOAD_PEBLO_PROFILE_SCREEN",
  },
} as const;

/** Communities with a tab set or shortcuts of their own. */
const communityIds = {
  CMNTID_DMOS: 78,
  CMNTID_QDX: 1791,
  VIVER_CMNT_ID: 1344,
  KBRU_STUDENT_LIFE_CMNT_ID: 2068,
} as const;

/** Entries of the profile's `configList` that belong to the partner assistant. */
const assistantSwitches = {
  ENABLE_PB: "enablePB",
  PERSONAL_BUDDY: "PersonalBuddy",
  ADD_TO_NOTE: "AddToNote",
  TO_DO_URL: "ToDoURL",
  NOTE_URL: "NoteURL",
  QVN_URL: "QVNURL",
} as const;

/** The app's fixed vocabulary. */
export const Constant = {
  ...identity,
  ...buildSwitches,
  ...tabNames,
  ...storageKeys,
  ...folders,
  ...eventNames,
  ...communityIds,
  ...assistantSwitches,

  /** A share link is `url`, one identifier and the thing's id. */
  ZR_CUSTOM_URL: {
    // Ends with the question mark, so whoever builds a link adds none before the identifier.
    get url() {
      return `${settings.apiDomain}/shared?`;
    },
    communityPostIdentifier: "CMTP",
    communityIdentifier: "CMTY",
    marketplaceItemDetailsIdentifier: "MKTPD",
    marketplaceSearchIdentifier: "MKTPS",
    eventDetailsIdentifier: "EVTD",
  },

  SOCKET: {
    // Host and port come from the same settings and belong together, so read both when connecting
    // instead of keeping one from earlier.
    get SOCKET_HOST() {
      return settings.chatHost;
    },
    /** 443 outside development, although the connection is plain TCP. */
    get SOCKET_PORT() {
      return settings.chatPort;
    },
    SOCKET_IS_CONNECTED: "socket_is_connected",
    SOCKET_FORCED_STOP: "socket_forced_stop",
    SHOW_SOCKET_DEBUG: false as boolean,
  },

  // This getter and those below it have no setter, so their values can only be changed through
  // `settings`. Spreading or destructuring `Constant` runs them and keeps what they gave at that
  // moment.
  get TRIPLE_DES_KEY() {
    return settings.chatKey;
  },
  get SECURITY_WEB_TOKEN() {
    return settings.webToken;
  },
  get ZR_GOOGLE_SIGN_IN_WEB_CLIENT() {
    return settings.googleWebClientId;
  },
  get TITLE_PLINKIT() {
    return settings.plinkitTitle;
  },

  SCAN_PRAMB_QR_TYPES: ["E01", "LQR", "Q01"],
  SCAN_PRAMB_QR_SEPARATOR: ":*:",
  SCAN_PRAMB_QR_NETWORK: { ONLINE: 0, OFFLINE: 1 },
  // Only the domain is filled in here. The four #...# marks are plain text for the caller to
  // replace, each of them: a "#" left in an address starts its fragment, and nothing from there on
  // reaches the server. For the same reason the inserted values need URI encoding, above all
  // Base64, whose "+" may be read as a space in a query.
  get SCAN_PRAMB_API() {
    return `${settings.apiDomain}/QR?type=#TYPE#&uid=#USERID#&token=#TOKEN#&data=#ENCRYPTED#`;
  },

  EULA_ID: 25,
  PDPA_ID: 26,
  EVENT: { TICKET_TYPE: { FREE: "F", PAYABLE: "P" } },

  JOIN_PENDING_ERROR_MSG: "Your request to follow is pending approval.",
  JOIN_REJECTED_ERROR_MSG: "Your request to follow has been rejected.",
  FEATURE_SWITCHED_OFF_MSG:
    "Keep your eyes open, we’re upgrading our feature to something we know you’ll love!",
} as const;

/**
 * The folder brings its own leading slash and the file name has none, so only the file name needs
 * a separator when it is joined to a path.
 */
export const Database = { FILE_NAME: "Chat.sqlite", DAMAGED_FOLDER: "/DamagedChats" } as const;

/** Tags of the requests whose answers arrive on the event bus. */
export const GENERAL_APICallTag = {
  GET_LIST_SYNC_CONTACTS: "GET_LIST_SYNC_CONTACTS",
  GET_MAP_LOCATION_INFO: "GET_MAP_LOCATION_INFO",
} as const;

/**
 * The tag's text is unlike its key, so match answers against the constant.
 */
export const APICallTag = { GET_USER_PROFILE_BG: "backgroundCallWSGetUserProfile" } as const;

/**
 * The values put the words in another order than the keys: REPORT_POST stands for "POST_REPORT".
 */
export const REPORT_TYPE = {
  REPORT_MARKETPLACE_ITEM: "MKTPLC_ITEM_REPORT",
  REPORT_POST: "POST_REPORT",
  REPORT_POST_COMMENT: "POST_COMMENT_REPORT",
} as const;
