/*
 * Holds, for each route of the app, the steps that bring it into view with demo data. Small
 * builders make the visits out of one another: one opens a route by name, one runs an outer visit
 * before an inner one, and others press a control or wait for the chats. Importing this only
 * builds the tables; navigation starts when a caller hands a `VisitedApp` to a visit's `open`.
 * `ROUTE_VISITS` has a first record for each route, and `OTHER_RECORDS` a second one for those
 * with parameters. A visit can't change who is signed in, so callers must read `as` before they
 * start the app.
 */
import type { RouteArguments, RouteName, RouteParams } from "@/navigation/routeParams";
import type { RouteWithParams } from "@/navigation/sameRecord";
import { TALK } from "../../devserver/chat/demoTalks";
import { CATEGORY, COMMUNITY } from "../../devserver/community/demoCommunities";
import { documentPage } from "../../devserver/documents/documents";
import { EVENT } from "../../devserver/events/demoEvents";
import { DEMO } from "../../devserver/members/demoMembers";
import { logoPicture } from "../../devserver/pictures/names";
import { POST } from "../../devserver/posts/demoPosts";

/** The app that a visit walks through: in a browser for the journeys, as a phone's bundle in `test/phone`. */
export interface VisitedApp {
  /** The address of its server. */
  origin: string;
  /**
   * Labels in the visits stay English whatever this is, and the app behind `press` has to
   * translate them. The row for `Language` also passes it on as the stored locale, so it must
   * match what the app was started with.
   */
  language: "en" | "id";
  /** No data will come, so a visit that needs some ends at its opener. */
  isCutOff?: boolean;
  /**
   * `RouteArguments<Name>` ties the parameters to the route, so a row that leaves out a required
   * one, or gives a wrong type, doesn't compile.
   */
  open<Name extends RouteName>(name: Name, ...params: RouteArguments<Name>): Promise<unknown>;
  /**
   * `signedOut` calls this before its visit, as the sign-in routes belong to a stack that must be
   * open first.
   */
  openSignInStack(): Promise<unknown>;
  /**
   * `within` awaits this between its two visits, so resolving too early would let the inner one
   * start on a screen that isn't ready.
   */
  settled(): Promise<unknown>;
  /** Presses the first control with this English label, whatever the app's language. */
  press(label: string, role?: "button" | "link"): Promise<unknown>;
  /** Waits until the database is open and Amira's seven unread messages have come. */
  chatsArrived(): Promise<unknown>;
  /** Presses a button that asks for a picture, and picks one. */
  pickPicture(label: string): Promise<unknown>;
}

/**
 * Plain data beside one function, so a row can spread a visit and replace a field. `open` acts on
 * neither `as` nor `shows`: `memberOf` reads the first and falls back to Amira, and `visitRoute`
 * reads the second and falls back to the route's own name. For example, `Landing` is visited as
 * Noah, and the screen to wait for is `Home`.
 */
interface Visit {
  /** Who sees the route: Amira unless another member, or "nobody", is named. */
  as?: string;
  /** The screen that comes into view, for a route that holds a navigator. */
  shows?: string;
  /**
   * Resolves once the steps are taken, not once the screen has drawn its data; `visitRoute` waits
   * for that afterwards. What it resolves to is ignored, so a press that was skipped may give
   * `true`.
   */
  open(app: VisitedApp): Promise<unknown>;
}

/**
 * Generic over the route's name, so the parameters are checked at each call. It sets neither `as`
 * nor `shows`: the visit is Amira's and ends on the named route unless the row spreads other
 * values over it.
 */
const direct = <Name extends RouteName>(name: Name, ...params: RouteArguments<Name>): Visit => ({
  // The parameters were made when the module loaded, so each opening passes the same objects. A
  // value that depends on the running app can't go through here; such rows write their own `open`.
  open: (app) => app.open(name, ...params),
});

/** A route of an inner navigator, which exists only once `outer` has opened it. */
const within = (outer: Visit, inner: Visit): Visit => ({
  as: outer.as,
  // The steps run strictly one after another, and a failure in the outer visit keeps the inner one
  // from starting. Visits nest: in `within(within(a, b), c)` the order is a, settle, b, settle, c.
  // Nothing settles after the last step, which is left to the caller.
  async open(app) {
    // The result takes `as` from the outer visit alone, and `shows` from neither. A row that needs
    // another member or screen must therefore set it on the finished visit, as a value on the
    // inner one is lost.
    await outer.open(app);
    // The inner route or control may only exist after the outer screen has rendered. Without this
    // wait, `SUBCOMMUNITY` could be asked for before the community's navigator is there.
    await app.settled();
    // Gets the same app, so whatever the outer visit opened is still in view, and the inner one
    // goes on from there.
    await inner.open(app);
  },
});

/** For routes whose parameters are records that only their opener has. */
const pressing = (label: string): Visit => ({
  // When the app is cut off, `||` stops at `true` and nothing is pressed, so the visit stays on
  // its opener instead of waiting for a control that needs data. No role is given, which in the
  // browser means a button.
  open: async (app) => app.isCutOff || app.press(label),
});

/**
 * The outer visit carries "nobody", and `within` hands that on to the result. The rows for the
 * first run after signing in spread this visit and set `as` to Noah: the app then starts with him
 * signed in, and the sign-in stack is still opened before the route.
 */
const signedOut = (visit: Visit) => within({ as: "nobody", open: (app) => app.openSignInStack() }, visit);

/** Chat screens have nothing to show until then. */
const withChat = (visit: Visit) => within({ open: async (app) => app.isCutOff || app.chatsArrived() }, visit);

/**
 * Has the name of the parameter so that rows can write `{ cmntId }`, as `CommunityInfo` and
 * `EditEvent` do.
 */
const cmntId = COMMUNITY.lakeside;
/**
 * The routes take this record as `cmnt`, `cmntInfo` or `community`. `pickingLakeside` also presses
 * a link with its `title`, so the name here must be exactly the one that the app lists, or the
 * forms that ask for a community can't be passed.
 */
const cmnt = {
  cmntId,
  logo: logoPicture("home", 1),
  title: "Lakeside Neighbours",
  cmntTitle: "Lakeside Neighbours",
  role: "Owner",
};
/**
 * Serves as the row for `Community` and as the outer visit of the routes in its navigator. `shows`
 * is added in the row alone, since there the first tab comes into view and in the others the inner
 * route does.
 */
const community = direct("Community", { cmnt });
/** For forms that first ask for a community. */
const pickingLakeside: Visit = {
  // `pressing` can't name a role, so this is written out: the community to pick is a link. When
  // cut off there is no list to pick from, and the visit ends at the question.
  open: async (app) => app.isCutOff || app.press(cmnt.title, "link"),
};
/**
 * Goes whole to the three `PersonaliseAcc` and `PreLogin…` routes, and is spread into both
 * newcomers, so a change here reaches all of them.
 */
const step = { title: "zarnel", progressPosition: 1, progressLength: 3 };
/**
 * `OTPpage` and `EmailActivationPage` take this as it is, and `NewPassword` adds `allowSMS`.
 * `otherNewcomer` has the same shape and must differ in email and number to count as a second
 * record.
 */
const newcomer = {
  ...step,
  email: "yara@example.com",
  mobileNo: { callingCode: "+60", mobile: "198887777" },
};
/**
 * `satisfies` checks the record against the route's parameters but keeps its own narrower type, so
 * `OTHER_RECORDS` can spread it and replace only the description. It names no community, which is
 * why both rows that use it go on to pick Lakeside.
 */
const composed = {
  postType: "Short Post",
  postTitle: "",
  postDescription: "The lanterns are up along the jetty. Come and see them after dark!",
  mainContent: [],
  additionalContent: [],
  pinPost: false,
  additionalTextFlag: false,
} satisfies RouteArguments<"CreatePostFinal">[0];
/**
 * Three steps, with a wait between them: the post's details, its options, then the edit form.
 * `EditPostFinal` puts a fourth on top by pressing PREVIEW. When cut off, both presses are skipped
 * and the visit stays on the details.
 */
const editPost = (postID: number) =>
  within(within(direct("PostDetails", { postID }), pressing("Post options")), pressing("Edit Post"));
/**
 * The community is a parameter so that both tables can use the same steps, one with Lakeside and
 * the other with the garden.
 */
const editCover = (ownCommunity: RouteParams["Community"]["cmnt"]): Visit =>
  within(within(direct("Community", { cmnt: ownCommunity }), pressing("Change cover picture")), {
    // A plain press wouldn't do, as this button asks for a file. `pickPicture` presses it and
    // answers with a picture in one go.
    open: (app) => app.pickPicture("Upload Cover Image"),
  });

/** How to reach each route with demo data. A new route doesn't compile until it has a row here. */
export const ROUTE_VISITS: Record<RouteName, Visit> = {
  // Not from the start's own splash, which soon makes way for the introduction.
  SplashScreen: signedOut(direct("SplashScreen")),
  IntroductoryScreen: signedOut(direct("IntroductoryScreen")),
  Login: signedOut(direct("Login")),
  ForgotPassword: signedOut(direct("ForgotPassword")),
  SignUp: signedOut(direct("SignUp")),
  NewSignUp: signedOut(direct("NewSignUp")),
  NewPassword: signedOut(direct("NewPassword", { ...newcomer, allowSMS: true })),
  OTPpage: signedOut(direct("OTPpage", newcomer)),
  EmailActivationPage: signedOut(direct("EmailActivationPage", newcomer)),
  AuthenticateMobileNo: signedOut(
    direct("AuthenticateMobileNo", { type: "G", tokenId: "yara", clientId: "" }),
  ),
  PersonaliseAcc: { ...signedOut(direct("PersonaliseAcc", step)), as: DEMO.noah },
  PreLoginCustomiseInterest: { ...signedOut(direct("PreLoginCustomiseInterest", step)), as: DEMO.noah },
  PreLoginSuggestedCmntList: { ...signedOut(direct("PreLoginSuggestedCmntList", step)), as: DEMO.noah },
  InitializeScreen: { ...signedOut(direct("InitializeScreen")), as: DEMO.noah },
  OnBoardingScreen: direct("OnBoardingScreen", {
    title: "Meranti University",
    mySetting: {
      cmntId: COMMUNITY.university,
      cmntTitle: "Meranti University",
      logo: logoPicture("cap", 6),
      onboardingStatus: "P",
    },
  }),
  CustomiseInterest: direct("CustomiseInterest"),

  Landing: { ...direct("Landing"), as: DEMO.noah, shows: "Home" },
  "News Feed": { ...direct("News Feed"), as: DEMO.dewi, shows: "Home" },
  Home: withChat(direct("Home")),
  Events: direct("Events"),
  Notifications: direct("Notifications"),
  Marketplace: direct("Marketplace"),
  Menu: direct("Menu"),
  ScanPramb: { ...direct("ScanPramb"), as: DEMO.attendance },
  WEBAPP: { ...direct("WEBAPP", { initialRouteName: "PebloProfileScreen" }), as: DEMO.assistant },

  CreatePost: direct("CreatePost"),
  OverviewCreatePost: direct("OverviewCreatePost"),
  CreatePostV2: direct("CreatePostV2"),
  CreatePostFinal: within(direct("CreatePostFinal", composed), pickingLakeside),
  EditPost: editPost(POST.article),
  EditPostFinal: within(editPost(POST.article), pressing("PREVIEW")),
  PostDetails: direct("PostDetails", { postID: POST.photos }),
  HomePostList: { ...direct("HomePostList", { title: "My Post" }), shows: "MyPostList" },
  HomeFavPostList: within(
    within(direct("PostDetails", { postID: POST.photos }), pressing("Add to favourites")),
    direct("HomeFavPostList", { title: "Favourite Post", isFavourite: true }),
  ),
  PostListing: direct("PostListing", { isDraftPost: true, postStatus: "V" }),
  CommunityActivity: { ...direct("CommunityActivity", { cmntInfo: cmnt }), shows: "MyPostList" },

  Community: { ...community, shows: "COMMUNITY" },
  COMMUNITY: direct("Community", {
    cmnt: {
      cmntId: COMMUNITY.photoWalks,
      cmntTitle: "Golden Hour Photo Walks",
      logo: logoPicture("camera", 9),
    },
  }),
  SUBCOMMUNITY: within(community, direct("SUBCOMMUNITY", { community: cmnt })),
  NOTIFICATION: within(community, direct("NOTIFICATION", { community: cmnt })),
  GROUPTALK: withChat(within(community, direct("GROUPTALK", { community: cmnt }))),
  CommunityHome: direct("CommunityHome", { cmntInfo: { cmntId: COMMUNITY.runners } }),
  SubCommunity: direct("SubCommunity", { community: cmnt }),
  CreateSubCommunity: direct("CreateSubCommunity", { cmnt }),
  CommunityJoinRequestList: direct("CommunityJoinRequestList", { cmntId: COMMUNITY.garden }),
  CommunityMembers: withChat(direct("CommunityMembers", { community: cmnt })),
  ManageCommunity: { ...direct("ManageCommunity"), as: DEMO.superUser },
  CreateCommunity: direct("CreateCommunity", { getType: "create" }),
  OwnCommunityList: direct("OwnCommunityList"),
  CommunityInfo: direct("CommunityInfo", { cmntId }),
  EditCoverImage: editCover(cmnt),
  CommunitySettings: direct("CommunitySettings", { cmntId, cmntInfo: cmnt }),
  CommunityOverview: direct("CommunityOverview", { cmntId: COMMUNITY.garden }),
  EditCommunityInfo: direct("EditCommunityInfo", { cmntId }),

  SearchCommunityListing: direct("SearchCommunityListing"),
  DiscoveryCommunity: direct("DiscoveryCommunity"),
  CommunitiesPreferences: direct("CommunitiesPreferences"),
  SuggestedCmntListing: direct("SuggestedCmntListing"),
  DiscoverCategoryListing: direct("DiscoverCategoryListing"),
  DiscoveryCategoryCmntListing: direct("DiscoveryCategoryCmntListing", {
    categoryInfo: { categoryId: CATEGORY.arts, name: "Arts" },
  }),
  ManagePinCommunity: direct("ManagePinCommunity"),
  DiscoveryMyCmntListing: direct("DiscoveryMyCmntListing"),
  TrendingCmntListing: direct("TrendingCmntListing"),
  DiscoverAllCommunity: direct("DiscoverAllCommunity"),
  DiscoverCmntNotification: direct("DiscoverCmntNotification"),
  DiscoverManageCommunity: direct("DiscoverManageCommunity"),

  ChatLanding: withChat(direct("ChatLanding")),
  ChatContactList: withChat(direct("ChatContactList")),
  GroupTalkChatView: withChat(
    direct("GroupTalkChatView", {
      isGroupTalk: true,
      chatroomName: "Good neighbours",
      topicId: TALK.neighbours,
      community: cmnt,
    }),
  ),
  PrivateChatRoomInfo: withChat(direct("PrivateChatRoomInfo", { roomSeqId: DEMO.dewi })),
  GroupTalkRoomInfo: withChat(direct("GroupTalkRoomInfo", { cmnt, topicId: TALK.neighbours })),
  CreateGroupTalk: withChat(direct("CreateGroupTalk", { cmnt })),
  ChatLandingCreateGT: direct("ChatLandingCreateGT"),

  Event: direct("Event", { cmnt }),
  EventList: direct("EventList", { title: "Events" }),
  EventDetails: direct("EventDetails", { eventId: EVENT.picnic }),
  CreateEvent: within(direct("CreateEvent"), pickingLakeside),
  EditEvent: direct("EditEvent", { cmntId, eventId: EVENT.picnic }),

  MarketPlace: direct("MarketPlace", { searchKeyword: "bicycle", backButton: true }),
  MarketPlaceItemDetails: direct("MarketPlaceItemDetails", { itemId: 3 }),
  MarketPlaceSell: direct("MarketPlaceSell"),

  WebViewScreen: {
    // Not made with `direct`, because the server's origin is only known once the app runs.
    open: (app) => app.open("WebViewScreen", { url: `${app.origin}/apps/notes` }),
  },
  TNCView: direct("TNCView", { title: "End User License Agreement", webviewData: documentPage(25) }),
  WebAppLanding: { ...direct("WebAppLanding", { initialRouteName: "Profile" }), as: DEMO.assistant },
  PebloProfileScreen: { ...direct("PebloProfileScreen", { isNormalScreen: true }), as: DEMO.assistant },

  Sirenta: direct("Sirenta"),
  AddSirentaContact: direct("AddSirentaContact"),
  QRScanner: direct("QRScanner", { openFrom: 1 }),
  MyQRScreen: direct("MyQRScreen"),
  BusinessCard: direct("BusinessCard"),
  AddEditBusinessCard: direct("AddEditBusinessCard", { isMyCard: true }),
  BusinessCardDetails: within(direct("BusinessCard"), pressing("More Info")),
  ShareBusinessCard: within(direct("BusinessCard"), pressing("Share")),
  ScanVcardQR: direct("ScanVcardQR"),

  Profile: direct("Profile", { isNormalScreen: true }),
  EditProfile: within(direct("Profile", { isNormalScreen: true }), pressing("Edit Profile")),
  Settings: direct("Settings"),
  ChangePassword: direct("ChangePassword"),
  DataUsage: direct("DataUsage"),
  ManageMainNotification: direct("ManageMainNotification"),
  Language: { open: (app) => app.open("Language", { storedLocale: app.language }) },
  AboutAndHelp: direct("AboutAndHelp"),
  BackupRestoreDB: direct("BackupRestoreDB"),
};

/**
 * The overrides must come after the spread to win. Only `role` is left from Lakeside, so the
 * garden is passed as Amira's own too, which `editCover` makes use of.
 */
const garden = {
  ...cmnt,
  cmntId: COMMUNITY.garden,
  logo: logoPicture("leaf", 2),
  title: "Community Garden",
  cmntTitle: "Community Garden",
};
/**
 * The same garden under each name by which a route may ask for its community, so one object fits
 * many rows. TypeScript accepts the surplus names because this is a variable and not a literal
 * written in the call.
 */
const other = { community: garden, cmnt: garden, cmntInfo: garden, cmntId: garden.cmntId };
/**
 * Shares the step and the calling code with `newcomer`; the email and the rest of the number tell
 * the two apart.
 */
const otherNewcomer = {
  ...step,
  email: "yusuf@example.com",
  mobileNo: { callingCode: "+60", mobile: "191112222" },
};
/**
 * Passed whole, so the three card routes open directly. In `ROUTE_VISITS` the details and sharing
 * are instead reached by pressing a button on `BusinessCard`.
 */
const otherCard = {
  id: 99,
  templateId: 1,
  type: 2,
  name: "Wei Chen",
  position: "Baker",
  mobileNo: "+60123456789",
  companyName: "Early Bread",
};

/** How to reach a second record of each route, from wherever the app is. Some routes only ever show one. */
export const OTHER_RECORDS: Record<RouteWithParams, Visit | "the only one"> = {
  NewPassword: direct("NewPassword", { ...otherNewcomer, allowSMS: true }),
  OTPpage: direct("OTPpage", otherNewcomer),
  EmailActivationPage: direct("EmailActivationPage", otherNewcomer),
  AuthenticateMobileNo: direct("AuthenticateMobileNo", { type: "G", tokenId: "yusuf", clientId: "" }),
  PersonaliseAcc: "the only one",
  PreLoginCustomiseInterest: "the only one",
  PreLoginSuggestedCmntList: "the only one",
  OnBoardingScreen: direct("OnBoardingScreen", {
    title: "Book Club",
    mySetting: { cmntId: COMMUNITY.bookClub, cmntTitle: "Second Chapter Book Club", onboardingStatus: "P" },
  }),

  Notifications: "the only one",
  Marketplace: "the only one",
  WEBAPP: "the only one",

  CreatePost: direct("CreatePost", other),
  OverviewCreatePost: direct("OverviewCreatePost", other),
  CreatePostV2: direct("CreatePostV2", { ...other, selectedPostType: "Article Post" }),
  CreatePostFinal: within(
    direct("CreatePostFinal", { ...composed, postDescription: "Has anybody seen my blue kayak?" }),
    pickingLakeside,
  ),
  EditPost: editPost(POST.pinned),
  EditPostFinal: within(editPost(POST.pinned), pressing("PREVIEW")),
  PostDetails: direct("PostDetails", { postID: POST.article }),
  HomePostList: "the only one",
  HomeFavPostList: direct("HomeFavPostList", { title: "Pending Post", postStatus: "P" }),
  PostListing: direct("PostListing", { ...other, postStatus: "P" }),
  CommunityActivity: direct("CommunityActivity", other),

  Community: direct("Community", other),
  COMMUNITY: direct("Community", other),
  SUBCOMMUNITY: within(direct("Community", other), direct("SUBCOMMUNITY", other)),
  NOTIFICATION: within(direct("Community", other), direct("NOTIFICATION", other)),
  GROUPTALK: within(direct("Community", other), direct("GROUPTALK", other)),
  CommunityHome: direct("CommunityHome", other),
  SubCommunity: direct("SubCommunity", other),
  CreateSubCommunity: direct("CreateSubCommunity", other),
  // Nobody has asked to join this one, as an alert says.
  CommunityJoinRequestList: within(
    direct("CommunityJoinRequestList", { cmntId: COMMUNITY.runners }),
    pressing("OK"),
  ),
  CommunityMembers: direct("CommunityMembers", other),
  CreateCommunity: direct("CreateCommunity", {
    getType: "edit",
    userProfile: { ...garden, desc: "Twenty raised beds behind the hall." },
  }),
  CommunityInfo: direct("CommunityInfo", other),
  EditCoverImage: editCover(garden),
  CommunitySettings: direct("CommunitySettings", other),
  CommunityOverview: direct("CommunityOverview", { cmntId: COMMUNITY.runners }),
  EditCommunityInfo: direct("EditCommunityInfo", other),
  DiscoveryCategoryCmntListing: direct("DiscoveryCategoryCmntListing", {
    categoryInfo: { categoryId: CATEGORY.food, name: "Food" },
  }),

  GroupTalkChatView: withChat(direct("GroupTalkChatView", { isPrivateChat: true, roomSeqId: DEMO.dewi })),
  PrivateChatRoomInfo: withChat(direct("PrivateChatRoomInfo", { roomSeqId: DEMO.ben })),
  GroupTalkRoomInfo: withChat(direct("GroupTalkRoomInfo", { cmnt, topicId: TALK.committee })),
  CreateGroupTalk: direct("CreateGroupTalk", other),
  ChatLandingCreateGT: "the only one",

  Event: direct("Event", other),
  EventList: "the only one",
  EventDetails: direct("EventDetails", { eventId: EVENT.funRun }),
  CreateEvent: direct("CreateEvent", other),
  EditEvent: direct("EditEvent", { cmntId, eventId: EVENT.lanterns }),

  MarketPlace: "the only one",
  MarketPlaceItemDetails: direct("MarketPlaceItemDetails", { itemId: 4 }),
  MarketPlaceSell: within(
    within(direct("MarketPlaceItemDetails", { itemId: 1 }), pressing("More")),
    pressing("Edit"),
  ),

  WebViewScreen: { open: (app) => app.open("WebViewScreen", { url: `${app.origin}/apps/to-do` }) },
  TNCView: direct("TNCView", { title: "Frequently Asked Questions", webviewData: documentPage(27) }),
  WebAppLanding: direct("WebAppLanding", { initialRouteName: "DataUsage" }),
  PebloProfileScreen: "the only one",

  QRScanner: direct("QRScanner", { openFrom: 2 }),
  BusinessCard: "the only one",
  AddEditBusinessCard: direct("AddEditBusinessCard", { businessCardDetails: otherCard, isEdit: true }),
  BusinessCardDetails: direct("BusinessCardDetails", { businessCardDetails: otherCard }),
  ShareBusinessCard: direct("ShareBusinessCard", { businessCardDetails: otherCard }),
  ScanVcardQR: "the only one",

  Profile: "the only one",
  EditProfile: "the only one",
  ManageMainNotification: direct("ManageMainNotification", {
    isFromCommunityNotification: true,
    communityId: COMMUNITY.garden,
  }),
  Language: "the only one",
};
