/*
 * Holds the community list of the search screen and the ways to fill it: a web listing on mount, a
 * socket listing each time the screen comes to the front if the switch is on, and a keyword
 * search. Answers from all three pass through `settle` with the moment they were asked for, which
 * keeps an older listing from replacing a newer search. A request without an answer leaves a
 * `retry`, which also runs by itself when the network returns while the screen is in front.
 */
import { useEffect, useRef, useState } from "react";
import { sendObjectToSocket } from "@/chat/engine/socket/sendQueue";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { readCommunities } from "@/community/model/CommunityInfoBean";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import type { SearchCommunityAnswer } from "@/core/links/shareLinkRouter";
import { number } from "@/core/readFields";
import { markAsked, nextMoment } from "@/core/recordChanges";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";
import type { SearchResults } from "./searchPresses";

const REFUSED = 2;
const NOTHING = () => {};

/**
 * Only a packet with the refused status and a text of its own reaches the user. Plain string
 * errors and other statuses stay silent.
 */
function showSocketRefusal(error: string | SocketPacket) {
  if (typeof error === "string" || error.Status !== REFUSED || !error.Prompt) return;
  showMultiOptionAlert({
    message: error.Prompt,
    optionsList: [{ text: translate("OK"), onPress: NavigationService.goBack }],
  });
}

/** The server's communities, whole or narrowed by a keyword. There are no further pages. */
export function useCommunitySearch() {
  const [rows, setRows] = useState<readonly CommunityItem[]>([]);
  // Turns true with the first request that settles, a failed one included, and never goes back.
  const [isLoaded, setLoaded] = useState(false);
  /** Repeats what has brought no answer. */
  const [retry, setRetry] = useState<() => void>();
  const [isRefreshing, setRefreshing] = useState(false);
  // No answer replaces the result of a search that was sent after it.
  const latestSearchAt = useRef(0);
  // A socket answer arrives as an event, apart from the call that asked for it, so the moment of
  // asking is kept here for `receiveListing`.
  const socketListingAt = useRef(0);

  // The initialiser gives these functions one identity for the life of the hook, so effects that
  // depend on `steps` don't run again at each render. They may touch only refs and state setters:
  // a prop or state value read here would stay as it was at the first render.
  const [steps] = useState(() => {
    /** Without an answer, `again` is offered. A good one without its list leaves the rows as they are. */
    function settle(askedAt: number, answer: SearchCommunityAnswer | undefined, again: () => void) {
      // These two come before the age check, so that even an overtaken answer ends the refreshing
      // state.
      setRefreshing(false);
      setLoaded(true);
      // With a search asked at 9, a listing asked at 5 is dropped and a reload asked at 12 is
      // taken. The search itself passes because 9 is not less than 9.
      if (askedAt < latestSearchAt.current) return;
      // React calls a function given to a state setter as an updater. The outer arrow makes it
      // store `again` instead of running it.
      setRetry(() => (answer ? undefined : again));
      if (answer?.searchList) setRows(readCommunities(answer.searchList, answer));
    }

    async function list() {
      // Taken before the wait, since the order of asking counts and not the order of arrival.
      const askedAt = nextMoment();
      const answer = await requestForScreen(WebServiceURL.SEARCH_OTHER_COMMUNITY, { startIdx: 0 });
      settle(askedAt, answer, list);
    }
    function listBySocket() {
      socketListingAt.current = nextMoment();
      sendObjectToSocket({ ProtocolType: SOCKET_RECEIVED_DATA_TYPE.SEARCH_OTHER_COMMUNITY });
    }
    function receiveListing(packet: SocketPacket) {
      // This packet carries the web service's answer, fields and all.
      const askedAt = socketListingAt.current;
      // An answer that fails the check is passed on as undefined, so it keeps the rows and offers
      // the socket listing again.
      const answer = markAsked(askedAt, packet as SearchCommunityAnswer & WebServiceResponse);
      settle(askedAt, checkValidResponse(answer) ? answer : undefined, listBySocket);
    }
    function reload() {
      setRefreshing(true);
      if (Constant.ENABLE_CONVERT_WS_TO_SOCKET) listBySocket();
      else void list();
    }
    async function search(searchTag: string) {
      // An empty keyword stands for the whole list.
      if (!searchTag) return reload();
      const askedAt = nextMoment();
      latestSearchAt.current = askedAt;
      const answer = await requestUnderOverlay(WebServiceURL.SEARCH_OTHER_COMMUNITY, {
        startIdx: 0,
        searchTag,
      });
      // Fewer than one page means no match, and the explicit empty list clears the rows, which an
      // answer without a list would not. With `totalPages` 0 the rows become empty; without the
      // field it counts as 1 and the answer is used as it came.
      const hasNone = (number(answer?.totalPages) ?? 1) < 1;
      settle(askedAt, hasNone ? { searchList: [] } : answer, () => void search(searchTag));
    }
    return { list, listBySocket, receiveListing, reload, search };
  });

  useEffect(() => void steps.list(), [steps]);

  const isInFront = useScreenInFront();
  useEffect(() => {
    // Listeners exist only while the screen is in front. Leaving removes them, and coming back
    // subscribes and lists again.
    if (!Constant.ENABLE_CONVERT_WS_TO_SOCKET || !isInFront) return;
    function fail(error: string | SocketPacket) {
      setRefreshing(false);
      showSocketRefusal(error);
    }
    const removers = [
      eventBus.on(SOCKET_EMIT.ON_RECEIVE_SEARCH_OTHER_CMNT_RESPONSE, steps.receiveListing),
      eventBus.on(SOCKET_EMIT.SOCKET_HIT_ERROR, fail),
      eventBus.on(SOCKET_EMIT.SOCKET_DATA_HIT_TIMEOUT, fail),
    ];
    // Asked for only after the listeners are in place, so that no answer can slip past them.
    steps.listBySocket();
    return () => {
      for (const remove of removers) remove();
    };
  }, [steps, isInFront]);

  // The hook has to be called at every render, so `NOTHING` fills in while there is nothing to
  // repeat.
  useNetworkReturn(retry ?? NOTHING, isInFront && retry !== undefined);

  const results: SearchResults = steps;
  return { rows, retry, isLoaded, isRefreshing, search: steps.search, results };
}
