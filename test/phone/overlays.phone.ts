/*
 * Opens sheets and dialogs one after another on a single phone and collects the problems that each
 * leaves. An entry of OPENERS names a route and the buttons to press there in order. Closing the
 * overlay and resetting navigation after each entry gives the next one the same starting point.
 */
import { DEMO } from "../../devserver/members/demoMembers";
import { ROUTE_VISITS } from "../../e2e/support/routeVisits";
import { isField } from "./driver/View";
import { LAYOUT_PHONES, test } from "./phoneTest";

/** What brings up each kind of sheet and dialog. */
const OPENERS: [route: keyof typeof ROUTE_VISITS, ...buttons: string[]][] = [
  ["PostDetails", "Post options"],
  ["PostDetails", "Latest"],
  ["PostDetails", "Add attachment"],
  ["Events", "Event options"],
  ["CreateEvent", "Start date & time"],
  ["CreateCommunity", "Select Categories"],
  ["NewSignUp", "+60"],
  ["Marketplace", "Category"],
  ["MarketPlaceItemDetails", "More"],
  ["MarketPlaceSell", "Condition"],
  ["Profile", "Select Avatar"],
  ["EditProfile", "Gender"],
  ["Sirenta", "Timer"],
  ["Community", "Community menu"],
  ["CommunityMembers", "Ben Tan"],
  ["DiscoverAllCommunity", "Filter By"],
  ["CreatePostV2", "Short Post"],
  ["CreatePostV2", "Add a location"],
  ["CreatePostV2", "Add a web link"],
  ["GroupTalkChatView", "Attach"],
  ["GroupTalkRoomInfo", "Ben Tan"],
  // An alert, which only an answer closes.
  ["DiscoverManageCommunity", "Delete"],
];

for (const [kind, options] of Object.entries(LAYOUT_PHONES))
  test(`sheets and dialogs find their room on ${kind} phone`, async ({ launch, expect }) => {
    const phone = await launch({ as: DEMO.amira, ...options });
    await phone.settled();
    // Taken once the first screen has settled, as every round returns to this state.
    const start = await phone.evaluate(({ navigationRef }) => navigationRef.current?.getRootState());
    for (const [route, ...buttons] of OPENERS) {
      await ROUTE_VISITS[route].open(phone);
      await phone.settled();
      await phone.choose(...buttons);
      // Sheets that hold a field have to find room beside the keyboard as well.
      if (phone.shown().some(isField)) await phone.tryKeyboard();
      // A soft expectation lets the remaining entries run after a failure. Taking the problems
      // here charges them to this entry and not to the next.
      expect.soft(phone.takeProblems(), `${route}: ${buttons}`).toEqual([]);
      await phone.evaluate(({ closeOverlay }) => closeOverlay());
      await phone.evaluate(({ navigationRef }, state) => navigationRef.current?.resetRoot(state), start);
    }
  });
