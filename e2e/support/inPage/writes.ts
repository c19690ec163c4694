/*
 * Lets a journey change records on the server without filling in the app's forms. Many entries are
 * the app's own API functions, passed on as they are. The functions written out here first look up
 * what the call needs, such as the stored record or a member's id, and then send the change. The
 * values at the end are plain samples of a post, a comment and a card.
 */
import { saveInterests } from "@/auth/interests/api";
import { createCommunity, saveCommunity } from "@/community/admin/CommunityRequestBean";
import { deleteCommunities } from "@/community/admin/grids/api";
import { saveNotificationSettings, savePins } from "@/community/discovery/preferences/api";
import { readMembers, removeMember, setAdmin, transferOwnership } from "@/community/home/members/api";
import { fetchNotificationPage } from "@/community/home/notifications/api";
import { followPublicCommunity } from "@/community/model/CommunityFollowFlow";
import { unfollowCommunity } from "@/community/model/unfollowCommunity";
import { AppSession } from "@/core/AppSession";
import { asText } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest, requestUnderOverlay } from "@/core/webService/checkedRequest";
import {
  callReserveEventAPI,
  deleteEvent,
  callLikeUnlikePostAPI as likeEvent,
  lookUpEvent,
} from "@/events/api";
import { eventCommentSource } from "@/events/details/eventCommentSource";
import { mapEventBean } from "@/events/EventBean";
import { draftOf, type EventDraft } from "@/events/form/EventDraft";
import { callCreateEventAPI } from "@/events/form/saveEvent";
import { listMarketItems } from "@/marketplace/api";
import { deleteMarketItem } from "@/marketplace/details/api";
import { type ListingDraft, draftOf as listingOf } from "@/marketplace/sell/ListingDraft";
import { saveListing } from "@/marketplace/sell/saveListing";
import { sendPost } from "@/posts/composer/write/api";
import { deleteComment, modifyComment } from "@/posts/details/comments/api";
import { callLikeUnlikePostAPI, deletePost, setPostFavourite } from "@/posts/model/actions/api";
import { postComment } from "@/posts/model/comments/api";
import { adoptProfile, sendProfile } from "@/profile/edit/api";
import { deleteBusinessCard, saveBusinessCard } from "@/qr/cards/api";
import { CardType } from "@/qr/cards/BusinessCardBean";

/** Changes of members' records, sent as the app's own screens send them. */
export const writes = {
  createCommunity,
  deleteBusinessCard,
  deleteComment,
  deleteCommunities,
  deleteEvent,
  deleteMarketItem,
  deletePost,
  followPublicCommunity,
  likeEvent,
  likePost: callLikeUnlikePostAPI,
  modifyComment,
  postComment,
  removeMember,
  reserveEvent: callReserveEventAPI,
  saveBusinessCard,
  saveCommunity,
  saveInterests,
  saveNotificationSettings,
  savePins,
  sendPost,
  setAdmin,
  setPostFavourite,
  transferOwnership,
  unfollowCommunity,

  // The event is mapped from nothing but its id, and `onEvent` drops what it is told, so a caller
  // learns of changes to the event only by asking for it again.
  eventComments: (eventId: number) =>
    eventCommentSource({
      eventId,
      event: mapEventBean({ eventId }),
      onEvent() {},
    }),
  /** `eventId` is the event to change, or the one to copy from. */
  async saveEvent(eventId: number, fields: Partial<EventDraft>, isNew: boolean) {
    const event = await lookUpEvent(eventId);
    // The community comes from the stored event, so a copy lands in the same one. For example,
    // `saveEvent(7, {}, true)` sends the draft of event 7 unchanged, with no `eventId`, while
    // `false` keeps 7 as the target.
    const target = { cmntId: event?.cmntId, eventId: isNew ? undefined : eventId };
    // The order of the spreads matters: `fields` must come last to win over the stored values, and
    // whatever it leaves out stays as stored.
    await callCreateEventAPI({ ...draftOf(event), ...fields }, target, false);
  },
  /** As `saveEvent`. */
  async saveItem(itemId: number, fields: Partial<ListingDraft>, isNew: boolean) {
    // The lookup answers with a list, of which the first item counts. If there is none,
    // `listingOf` gets `undefined` and `fields` are laid over whatever draft it makes of that. For
    // a new listing the whole target is `undefined`, not just its id as in `saveEvent`.
    const stored = await listMarketItems({ action: "V", itemId });
    await saveListing({ ...listingOf(stored?.items?.[0]), ...fields }, isNew ? undefined : { itemId });
  },
  // The name is sent with the phone number and calling code of the signed-in member, so that these
  // are not lost. Message and gender go out as the fixed values below, not as those in the
  // profile.
  async saveOwnName(firstName: string) {
    const profile = AppSession.getInstance().userInfo ?? {};
    const { mobileNumber: mobile = "", region: callingCode = "" } = profile.customerAddress ?? {};
    const mobileNo = { mobile: asText(mobile), callingCode: asText(callingCode) };
    const answer = await sendProfile({ firstName, personalisedMsg: "", genderId: 0, mobileNo }, profile);
    // The session takes over the new profile only when the server has answered with one. Otherwise
    // the app keeps showing the old name.
    if (answer) await adoptProfile(answer, undefined);
  },
  async deleteFirstNotification() {
    const page = await fetchNotificationPage(1);
    // Holds one id at most. With an empty or absent page it is `[]`, and the request is still
    // sent, with nothing to delete.
    const ids = page?.list?.slice(0, 1).map(({ id }) => id) ?? [];
    await requestUnderOverlay(WebServiceURL.DELETE_MY_NOTIFICATION, { ids });
  },
  /** The server knows a member of a community by another id than the e-mail address. */
  async changeMember(email: string, cmntId: number, change: (memberId: string | number) => unknown) {
    // Only the listing from `startIdx` 0 is searched. If the address is not in that answer,
    // `change` still runs, with an empty id, so a journey should pick a member who is near the
    // start.
    const answer = await checkedRequest(WebServiceURL.GET_MEMBER_LISTING, { cmntId, startIdx: 0 });
    const member = readMembers(answer?.member)?.find(({ userId }) => userId === email);
    await change(member?.id ?? "");
  },

  blankPost: {
    webUrl: "",
    webUrlCaption: "",
    webUrlType: "",
    additionalText: "",
    pushFlag: "0",
    top: 0,
  } as const,
  comment: { comment: "Any beds left?", attachment: "", attachmentType: "", attachmentFileName: "" },
  card: {
    name: "Amira",
    position: "Cook",
    mobileNo: "1",
    companyName: "Wok",
    templateId: 0,
    type: CardType.OWN,
  },
};
