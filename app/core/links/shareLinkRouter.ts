/*
 * Turns a share link into a screen of the app. `handleInAppURLIdentifierRoute` asks `findRoute`
 * for an opener and touches the session only when there is one. The opener then pushes or
 * navigates: events at once, communities after a server lookup, the rest after a short delay.
 * Whatever has to wait takes a number from the shared counter `openings`, so a later waiting link
 * silences an earlier one. Event links take no number and so cancel nothing.
 */
import { AppSession } from "@/core/AppSession";
import { showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { inBackground, writeLog } from "@/core/debugLog";
import { delay } from "@/core/delay";
import { asList, type ServerList } from "@/core/json";
import { hasAttendanceTheme } from "@/core/user/currentUser";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { getResponseMessage } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import {
  grabCmntUuid,
  grabEventId,
  grabMarketPlaceItemId,
  grabMarketPlaceSearchKeyword,
  grabPostUuid,
  namesIdentifier,
} from "./shareLink";

/** The community search merges its own fields into these two. */
export interface SearchCommunityBody {
  uuid?: string | null;
}

export interface SearchCommunityAnswer {
  searchList?: ServerList<RouteParams["CommunityHome"]["cmntInfo"]>;
}

declare module "@/core/webService/operations" {
  interface Operations {
    searchOtherCmnt: { body: SearchCommunityBody; answer: SearchCommunityAnswer };
  }
}

// Lets the screen that handed the link over settle first.
const OPEN_DELAY_MS = 100;
const FROM = "DeepLinking";

let openings = 0;

/** Tells later whether this is still the latest link. One that is tapped again while it opens must open once. */
function asLatestLink(): () => boolean {
  // Two quick taps take 1 and 2. When the first timer fires, 1 no longer equals 2 and it does
  // nothing, so only the second opens.
  const opening = ++openings;
  return () => opening === openings;
}

/** Looks a community up and opens it, or shows why it cannot be opened. */
export function getCommunityInfo(uuid: string | null): void {
  // Both checks are set up before the request, because they compare the moment of the tap with the
  // moment the answer arrives.
  const isLatest = asLatestLink();
  const isStillHere = NavigationService.whileHere();
  inBackground("community lookup", async () => {
    const answer = await checkedRequest(WebServiceURL.SEARCH_OTHER_COMMUNITY, { uuid }, { anyCode: true });
    if (!isLatest() || !isStillHere()) return;
    // Only the first match counts. Without one, the server's message is shown if it sent any, and
    // otherwise nothing happens.
    const cmntInfo = asList(answer?.searchList)[0];
    if (cmntInfo) {
      NavigationService.push("CommunityHome", { cmntInfo, logo: cmntInfo.logo });
    } else if (answer?.responseMsg) {
      const message = getResponseMessage({ responseMsg: answer.responseMsg });
      showMultiOptionAlert({ message, optionsList: [{ text: "OK", style: "default" }], delay: 1000 });
    }
  });
}

async function searchMarketplace(searchKeyword: string | undefined): Promise<void> {
  writeLog(`[GLOBALUTIL] MKTPS searchKeyword:${searchKeyword}`);
  const isLatest = asLatestLink();
  await delay(OPEN_DELAY_MS);
  if (!isLatest()) return;

  // Where the theme may come without the marketplace tab, the screen is pushed with its own back
  // button instead of switching tabs.
  const mayLackTab = hasAttendanceTheme();
  writeLog(`[GLOBALUTIL] MKTPS ${mayLackTab ? "PUSH" : "NAVIGATE"}`);
  if (mayLackTab) NavigationService.push("MarketPlace", { backButton: true, searchKeyword });
  else NavigationService.navigate(Constant.TAB_NAME_MARKETPLACE, { searchKeyword });
}

function findRoute(link: string): (() => unknown) | undefined {
  const kinds = Constant.ZR_CUSTOM_URL;
  // The number is taken when the opener runs, not when the route is found. The timer is not
  // awaited, so the caller hears true before the screen opens.
  const soon = (open: () => void) => () => {
    const isLatest = asLatestLink();
    setTimeout(() => isLatest() && open(), OPEN_DELAY_MS);
  };

  if (namesIdentifier(link, kinds.communityPostIdentifier)) {
    return soon(() =>
      NavigationService.push("PostDetails", { uuid: grabPostUuid(link) ?? undefined, from: FROM }),
    );
  }
  if (namesIdentifier(link, kinds.communityIdentifier)) return () => getCommunityInfo(grabCmntUuid(link));
  if (namesIdentifier(link, kinds.marketplaceItemDetailsIdentifier)) {
    return soon(() =>
      NavigationService.push("MarketPlaceItemDetails", {
        itemId: grabMarketPlaceItemId(link) ?? "",
        from: FROM,
      }),
    );
  }
  if (namesIdentifier(link, kinds.marketplaceSearchIdentifier))
    return () => searchMarketplace(grabMarketPlaceSearchKeyword(link) ?? undefined);

  // An event link without a readable id counts as no route, so the caller gets false and can treat
  // the link in another way. A post link without an id still opens its screen.
  const eventId = namesIdentifier(link, kinds.eventDetailsIdentifier) && grabEventId(link);
  return eventId ? () => NavigationService.navigate("EventDetails", { eventId }) : undefined;
}

/** Opens what a share link names. False for any other link. */
export async function handleInAppURLIdentifierRoute(link: string): Promise<boolean> {
  const open = findRoute(link);
  if (!open) return false;
  AppSession.getInstance().setRefreshLandingInfo(true);
  // Waits out the marketplace search's delay, but neither the timers of `soon` nor the community
  // lookup, which goes on in the background.
  await open();
  return true;
}
