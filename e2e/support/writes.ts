/*
 * Pairs each operation of the web service with a call that performs it and with the screens on
 * which its effect shows. A row of `WRITES` spreads a constant that gives the kind of record and
 * its screens, and adds `send`; the kind also leads to a screen in `LISTS` where such records are
 * listed. `prepareWrites` must change the server's state before the writes that need Amira's own
 * comments, card or community. `send` runs in the page, so it gets all that it uses from its two
 * arguments. Operations without a visible effect hold a text instead of a row.
 */
import type { OperationName } from "@/core/webService/operations";
import type { RouteArguments, RouteName } from "@/navigation/routeParams";
import { CATEGORY, COMMUNITY } from "../../devserver/community/demoCommunities";
import { EVENT } from "../../devserver/events/demoEvents";
import { DEMO } from "../../devserver/members/demoMembers";
import { POST } from "../../devserver/posts/demoPosts";
import type { DevServer } from "../../devserver/startDevServer";
import type { Handle } from "./inPage/handle";

/**
 * The types here don't tie `params` to `route`. `screen` does that when it builds one, so make new
 * entries through it.
 */
export interface ShownScreen {
  route: RouteName;
  params: RouteArguments<RouteName>[0];
  /** Its tabs, from the one that it opens with. */
  tabs?: string[];
}

/**
 * Checks the parameters against the route, then forgets which route it was, so that screens of
 * different routes fit into one array. A route without parameters still needs an explicit
 * `undefined`.
 */
const screen = <Name extends RouteName>(
  route: Name,
  params: RouteArguments<Name>[0],
  tabs?: string[],
): ShownScreen => ({ route, params, tabs });

/** A screen that lists records of each kind. */
export const LISTS = {
  post: screen("CommunityHome", { cmntInfo: { cmntId: COMMUNITY.garden } }),
  draft: screen("PostListing", { isDraftPost: true, postStatus: "V" }),
  event: screen("Event", { cmnt: { cmntId: COMMUNITY.runners, role: "Admin" } }, ["All Events", "Going"]),
  item: screen("MarketPlace", { backButton: true }),
  community: screen("DiscoveryMyCmntListing", undefined),
  "other record": screen("Profile", { isNormalScreen: true }),
};

/** One that a hosted page opens. */
export const MY_POSTS = screen("HomePostList", { title: "My Post" });

/**
 * `kind` has to be a key of `LISTS`, so a new kind of record needs a list there first.
 */
export interface Write {
  kind: keyof typeof LISTS;
  /** Runs in the page, and sees nothing else of this file. */
  send(handle: Handle, ids: typeof IDS): unknown;
  /** Of the one record. */
  screens: readonly ShownScreen[];
  /** Those have nothing left to show, and close. */
  isGone?: boolean;
}

/**
 * Passed to `send` as its second argument, since a function that runs in the page can't reach this
 * module's constants. It must stay plain data that can be sent there. `prepareWrites` uses the
 * same comment and card numbers, so the two can't drift apart.
 */
export const IDS = { CATEGORY, COMMUNITY, DEMO, EVENT, POST, OWN_COMMENT: 900, CARD: 500, ITEM: 1 };

/**
 * The rows that spread this must send their change to the same article, or the screen named here
 * wouldn't show it. `as const` keeps `kind` as the literal "post", where a plain string wouldn't
 * fit `Write`.
 */
const ofPost = { kind: "post", screens: [screen("PostDetails", { postID: POST.article })] } as const;
/**
 * A draft is found by `postSaveId` and not by `postID`. The status is the one with which
 * `LISTS.draft` asks for drafts.
 */
const postInfo = { postSaveId: POST.draft, postStatus: "V" } as const;
const ofDraft = { kind: "draft", screens: [screen("PostDetails", { postInfo, postStatus: "V" })] } as const;
/**
 * The fun run is also where `prepareWrites` leaves Amira's comment for `deleteEventComment` to
 * remove.
 */
const ofEvent = { kind: "event", screens: [screen("EventDetails", { eventId: EVENT.funRun })] } as const;
const ofItem = { kind: "item", screens: [screen("MarketPlaceItemDetails", { itemId: IDS.ITEM })] } as const;
/**
 * A function, because the rows concern different communities: one to follow, one to unfollow, and
 * others to change. The two routes take the same id in different shapes.
 */
const ofCommunity = (cmntId: number) =>
  ({
    kind: "community",
    screens: [screen("CommunityHome", { cmntInfo: { cmntId } }), screen("CommunityInfo", { cmntId })],
  }) as const;
/**
 * For records without a list of their own: `LISTS` answers this kind with the profile, and the
 * screens given here are the ones that show the change.
 */
const onlyOn = (...screens: ShownScreen[]) => ({ kind: "other record", screens }) as const;
/**
 * The three rows that change a member all act on Lakeside, so both screens below must show that
 * community.
 */
const community = { cmntId: COMMUNITY.lakeside, role: "Owner" };
const ofMembers = onlyOn(
  screen("CommunityHome", { cmntInfo: community }),
  screen("CommunityMembers", { community }),
);
const ofCards = onlyOn(screen("BusinessCard", {}));
/**
 * Both operations that save Amira's name are looked for here.
 */
const ofProfile = onlyOn(screen("MyQRScreen", undefined));

/** Gives Amira what some of the changes need. */
export function prepareWrites({ state }: DevServer) {
  // Made in Amira's name, so that there is a comment of her own to edit and delete. The post's id
  // is left out, as the event gets a copy of the same comment.
  const comment = {
    id: IDS.OWN_COMMENT,
    createBy: DEMO.amira,
    userId: "Amira",
    // Above the others, where it is in view.
    createDt: new Date().toISOString(),
    text: "When does it start?",
  };
  state.postComments.push({ ...comment, postId: POST.article });
  // `deleteChatCommunity` deletes this community, so Amira is made its owner. Her other
  // memberships and those of other members stay as they are.
  for (const membership of state.memberships)
    if (membership.cmntId === COMMUNITY.seedSwap && membership.email === DEMO.amira)
      membership.role = "Owner";
  for (const event of state.events) {
    // With her answers gone from each event, the reservation in `eventReservation` is a real
    // change and not a repeat.
    delete event.answers[DEMO.amira];
    // One higher than the comment on the post: 900 + 1 = 901. `deleteEventComment` works out the
    // same number, so change both together.
    if (event.eventId === EVENT.funRun) event.comments.push({ ...comment, id: comment.id + 1 });
  }
  // The rows that edit and delete a card refer to this one by `IDS.CARD`.
  state.businessCards.push({
    owner: DEMO.amira,
    card: { id: IDS.CARD, type: 1, templateId: 0, name: "Amira" },
  });
}

/** Asks, or tells the server of what no screen shows. */
const NOTHING = "changes nothing that is shown";

/** What each operation changes, and where that shows. A new operation doesn't compile until it has a row here. */
export const WRITES: Record<OperationName, Write | typeof NOTHING> = {
  savePost: {
    ...ofDraft,
    // Three rows go through `sendPost`, and the arguments tell them apart: a `postSaveId` with
    // `true` saves the draft, a `postSaveId` with `false` publishes it, and a `postId` with
    // `false` changes a post that is already out.
    send: ({ writes }, { POST, COMMUNITY }) =>
      writes.sendPost(
        { ...writes.blankPost, cmntId: COMMUNITY.garden, title: "Hay", desc: "New", postSaveId: POST.draft },
        true,
      ),
  },
  createNewCmntPost: {
    ...ofDraft,
    // Names the draft that the post was made from. Publishing uses the draft up, hence `isGone`
    // for the draft's own screen.
    send: ({ writes }, { POST, COMMUNITY }) =>
      writes.sendPost(
        {
          ...writes.blankPost,
          cmntId: COMMUNITY.garden,
          title: "Harvest",
          desc: "Come!",
          postSaveId: POST.draft,
        },
        false,
      ),
    isGone: true,
  },

  likePost: { ...ofPost, send: ({ writes }, { POST }) => writes.likePost({ postId: POST.article }, true) },
  unLikePostCommunity: {
    ...ofPost,
    // Liking and unliking share one function, and the last argument picks the operation. The
    // favourites below work the same way.
    send: ({ writes }, { POST }) => writes.likePost({ postId: POST.article }, false),
  },
  setFavouritePost: {
    ...ofPost,
    send: ({ writes }, { POST }) => writes.setPostFavourite({ postId: POST.article }, true),
  },
  removeFavouritePost: {
    ...ofPost,
    send: ({ writes }, { POST }) => writes.setPostFavourite({ postId: POST.article }, false),
  },
  postComment: {
    ...ofPost,
    send: ({ writes }, { POST }) => writes.postComment(POST.article, writes.comment),
  },
  modifyComment: {
    ...ofPost,
    // The fields after the spread replace those of the sample comment, so the change lands on
    // Amira's comment 900 and not on a new one.
    send: ({ writes }, { POST, OWN_COMMENT }) =>
      writes.modifyComment(POST.article, { ...writes.comment, commentId: OWN_COMMENT, edited: true }),
  },
  deleteComment: {
    ...ofPost,
    send: ({ writes }, { POST, OWN_COMMENT }) => writes.deleteComment(POST.article, OWN_COMMENT),
  },
  modifyCmntPost: {
    ...ofPost,
    send: ({ writes }, { POST, COMMUNITY }) =>
      writes.sendPost(
        {
          ...writes.blankPost,
          cmntId: COMMUNITY.garden,
          postId: POST.article,
          postTitle: "Harvest",
          postDescription: "43 kilos",
          postStatus: "A",
        },
        false,
      ),
  },
  deleteCmntPost: {
    ...ofPost,
    send: ({ writes }, { POST }) => writes.deletePost({ postId: POST.article }, ""),
    isGone: true,
  },

  addEvent: {
    ...ofEvent,
    // `true` stands for a new event and `false`, in the next row, for a changed one. Both rows
    // pass the same id and title, so only this flag separates the operations; `saveItem` has the
    // same kind of flag.
    send: ({ writes }, { EVENT }) => writes.saveEvent(EVENT.funRun, { eventTitle: "Night run" }, true),
  },
  modifyEvent: {
    ...ofEvent,
    send: ({ writes }, { EVENT }) => writes.saveEvent(EVENT.funRun, { eventTitle: "Night run" }, false),
  },
  likeEvent: { ...ofEvent, send: ({ writes }, { EVENT }) => writes.likeEvent(EVENT.funRun, true) },
  unLikeEvent: { ...ofEvent, send: ({ writes }, { EVENT }) => writes.likeEvent(EVENT.funRun, false) },
  eventReservation: { ...ofEvent, send: ({ writes }, { EVENT }) => writes.reserveEvent(EVENT.funRun, true) },
  postEventComment: {
    ...ofEvent,
    send: ({ writes }, { EVENT }) => writes.eventComments(EVENT.funRun).post(writes.comment),
  },
  deleteEventComment: {
    ...ofEvent,
    // 900 + 1 = 901, the comment that `prepareWrites` put on this event. The bare 900 belongs to
    // the post.
    send: ({ writes }, { EVENT, OWN_COMMENT }) => writes.eventComments(EVENT.funRun).remove(OWN_COMMENT + 1),
  },
  deleteEvent: {
    ...ofEvent,
    send: ({ writes }, { EVENT }) => writes.deleteEvent(EVENT.funRun),
    isGone: true,
  },

  addMarketItem: {
    ...ofItem,
    send: ({ writes }, { ITEM }) => writes.saveItem(ITEM, { inputTitle: "Kite" }, true),
  },
  modifyMarketItem: {
    ...ofItem,
    send: ({ writes }, { ITEM }) => writes.saveItem(ITEM, { inputTitle: "Red kite" }, false),
  },
  deleteMarketItem: {
    ...ofItem,
    send: ({ writes }, { ITEM }) => writes.deleteMarketItem(ITEM),
    isGone: true,
  },

  followOtherpplCommunity: {
    ...ofCommunity(COMMUNITY.photoWalks),
    send: ({ writes }, { COMMUNITY }) => writes.followPublicCommunity({ cmntId: COMMUNITY.photoWalks }),
  },
  unfollowCommunity: {
    ...ofCommunity(COMMUNITY.kopiTrail),
    send: ({ writes }, { COMMUNITY }) => writes.unfollowCommunity({ cmntId: COMMUNITY.kopiTrail }),
  },
  addChatCommunity: {
    ...ofCommunity(COMMUNITY.lakeside),
    // The new community has no id that could be named beforehand, so this row's screens are those
    // of Lakeside, which exists already.
    send: ({ writes }, { CATEGORY }) =>
      writes.createCommunity({ cmntTitle: "Kites", cmntDesc: "Sundays", categories: [CATEGORY.outdoors] }),
  },
  modifyChatCommunity: {
    ...ofCommunity(COMMUNITY.lakeside),
    send: ({ writes }, { COMMUNITY }) =>
      writes.saveCommunity({ cmntId: COMMUNITY.lakeside, cmntTitle: "Lakeside Friends" }),
  },
  deleteChatCommunity: {
    ...ofCommunity(COMMUNITY.garden),
    // Seed Swap is deleted while the screens in this row are the garden's. Those stay open, so
    // `isGone` is not set.
    send: ({ writes }, { COMMUNITY }) => writes.deleteCommunities([COMMUNITY.seedSwap]),
  },
  updateMemberStatus: {
    ...ofMembers,
    // `changeMember` passes an id to the callback, and the callback makes the actual change with
    // it. The next two rows do the same with another member each, so removing Dewi takes nobody
    // away from them.
    send: ({ writes }, { COMMUNITY, DEMO }) =>
      writes.changeMember(DEMO.dewi, COMMUNITY.lakeside, (id) =>
        writes.removeMember(COMMUNITY.lakeside, id, "x"),
      ),
  },
  assignAdminChatCmnt: {
    ...ofMembers,
    send: ({ writes }, { COMMUNITY, DEMO }) =>
      writes.changeMember(DEMO.chloe, COMMUNITY.lakeside, (id) => writes.setAdmin(id, true)),
  },
  transferOwnerChatCmnt: {
    ...ofMembers,
    send: ({ writes }, { COMMUNITY, DEMO }) =>
      writes.changeMember(DEMO.ben, COMMUNITY.lakeside, (id) => writes.transferOwnership(id)),
  },
  editUserCommunityPostSetting: {
    ...onlyOn(screen("ManagePinCommunity", undefined)),
    send: ({ writes }, { COMMUNITY }) => writes.savePins([{ cmntId: COMMUNITY.runners, cmntTitle: "" }]),
  },
  editUserCommunityNotificationSetting: {
    ...onlyOn(screen("DiscoverCmntNotification", undefined)),
    // The map is built inside the function from a plain id: Runners is the key, and `false` its
    // new setting.
    send: ({ writes }, { COMMUNITY }) =>
      writes.saveNotificationSettings(new Map([[COMMUNITY.runners, false]])),
  },
  editUserCommunityInterestSetting: {
    ...onlyOn(screen("CustomiseInterest", undefined)),
    send: ({ writes }, { CATEGORY }) =>
      writes.saveInterests([{ categoryId: CATEGORY.arts, name: "Arts", selected: true }]),
  },

  saveSetting: {
    ...ofProfile,
    send: ({ writes }) => writes.saveOwnName("Amira R"),
  },
  editUserProfile: {
    ...ofProfile,
    // Same call as in `saveSetting` but with another name, so this is still a change when that row
    // has run before it.
    send: ({ writes }) => writes.saveOwnName("Amira the Great"),
  },
  deleteMyNotification: {
    ...onlyOn(screen("ManageMainNotification", undefined)),
    send: ({ writes }) => writes.deleteFirstNotification(),
  },

  addBusinessCard: { ...ofCards, send: ({ writes }) => writes.saveBusinessCard(writes.card) },
  editBusinessCard: {
    ...ofCards,
    // The id after the spread points at the prepared card, 500. `addBusinessCard` passes the
    // sample card without this id or `isEdit`.
    send: ({ writes }, { CARD }) => writes.saveBusinessCard({ ...writes.card, id: CARD }, { isEdit: true }),
  },
  deleteBusinessCard: { ...ofCards, send: ({ writes }, { CARD }) => writes.deleteBusinessCard(CARD) },

  "/login": NOTHING,
  "/logout": NOTHING,
  "/register": NOTHING,
  "/forgotPassword": NOTHING,
  "/thirdPartySignIn": NOTHING,
  "/getUserProfile": NOTHING,
  "/getLandingInfo": NOTHING,
  getValidateVersionNumber: NOTHING,
  getSetting: NOTHING,
  getHtml: NOTHING,
  acceptHtml: NOTHING,
  requestOTP: NOTHING,
  verifyOTP: NOTHING,
  resendActivationEmail: NOTHING,
  onboardViaEmail: NOTHING,
  validateTransferMobileNo: NOTHING,
  changePassword: NOTHING,
  updateDeviceToken: NOTHING,
  storeUserStatistic: NOTHING,
  generateSSOToken: NOTHING,
  submitReport: NOTHING,
  updateCmntPostViewHistory: NOTHING,
  listCommunityPost: NOTHING,
  listCommunitySavePost: NOTHING,
  getFavouritePost: NOTHING,
  retrieveComment: NOTHING,
  listUsersLikePost: NOTHING,
  listEvent: NOTHING,
  viewEvent: NOTHING,
  listLikeEvent: NOTHING,
  listEventReservation: NOTHING,
  retrieveEventComment: NOTHING,
  listMarketItem: NOTHING,
  listMarketCategory: NOTHING,
  searchOtherCmnt: NOTHING,
  search: NOTHING,
  listSuggestedCommunity: NOTHING,
  listCommunityCategory: NOTHING,
  listFollowingCommunity: NOTHING,
  listPostCreationCommunity: NOTHING,
  getChatCmntMember: NOTHING,
  getCommunityJoinRequest: NOTHING,
  getMyNotification: NOTHING,
  getUserCommunityPostSetting: NOTHING,
  getUserCommunityNotificationSetting: NOTHING,
  getUserCommunityInterestSetting: NOTHING,
  listBusinessCard: NOTHING,
};
