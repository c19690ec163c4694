import { useMemo, useState } from "react";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges } from "@/community/model/communityChanges";
import { readCommunityAskedFor } from "@/community/model/searchCommunities";
import { useCloseWhenGone } from "@/components/hooks/useCloseWhenGone";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { AppSession } from "@/core/AppSession";
import { WebServiceURL } from "@/core/WebServiceURL";
import { request } from "@/core/webService/request";
import { judgeForScreen } from "@/core/webService/requestForScreen";
import type { HomePage } from "./homeActions";
import { type HomeState, rightsOf, withRecord } from "./homeState";
import { useCommunityFeed } from "./useCommunityFeed";

/** The community and then its first page of posts, loaded afresh on every focus. */
export function useCommunityHome(opening: CommunityItem) {
  const cmntId = opening.cmntId ?? "";
  const [state, update] = useState<HomeState>({ community: opening });
  /** From the first load that did not break off, the page shows whatever a later one brings. */
  const [isOpen, setOpen] = useState(false);
  /** The server has answered, and named no community. */
  const [isGone, setGone] = useState(false);
  const { close } = useOwnScreen();
  useCloseWhenGone(communityChanges, cmntId);

  async function loadCommunity() {
    const judge = judgeForScreen();
    const answer = await request(WebServiceURL.SEARCH_OTHER_COMMUNITY, { cmntId, startIdx: 0 });
    const isTaken = judge(answer);
    const records = isTaken ? readCommunityAskedFor(opening.cmntId, answer) : [];
    setGone(isTaken && records.length === 0);
    // Where the opener gave no more than an id, an answer without the community leaves nothing to show.
    if (records.length === 0 && !isOpen && opening.cmntTitle === undefined) return false;
    setOpen(true);
    update((current) => records.map((record) => communityChanges.shown(record)).reduce(withRecord, current));
    return answer !== undefined;
  }
  const feed = useCommunityFeed(cmntId, state.community.bannerList, loadCommunity);
  const { reload } = feed.list;

  const page = useMemo<HomePage>(
    () => ({
      ...state,
      cmntId: opening.cmntId,
      rights: rightsOf(state, AppSession.getInstance().isSuperUser),
      update,
      reload,
      leave: () => close(),
    }),
    [state, opening.cmntId, reload, close],
  );

  return { page, isOpen, isGone, feed };
}
