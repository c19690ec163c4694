/*
 * Runs the member list of one community as two lists: everyone page by page, and the matches,
 * enabled only while there is search text. Both loaders pass their rows through one step that also
 * picks the user's own role out of the answer, so the member menu works with the latest role found
 * there. The caller gets whichever list applies, with a refresh that covers both.
 */
import { useCallback, useState } from "react";
import type { CommunityMemberBean } from "@/community/home/CommunityMemberBean";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { type LoadPage, serverOffsetPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";
import { AppSession } from "@/core/AppSession";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { number } from "@/core/readFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { checkResponseCodeIsSuccess, getResponseMessage } from "@/core/webService/WebServiceResponse";
import { NavigationService } from "@/navigation/NavigationService";
import { readMembers } from "./api";
import { isMe, showMemberMenu } from "./memberMenu";

/**
 * Falls back to the user id where a row has no id: an absent id with userId 7 gives
 * "CMNTMEMBERLIST_7". An id of 0 is kept.
 */
const keyOf = ({ id, userId }: CommunityMemberBean) => `CMNTMEMBERLIST_${id ?? userId}`;

/** The members page by page, or those that match the search text while there is one. */
export function useCommunityMembers(community: CommunityItem) {
  const { cmntId } = community;
  const [searchKey, setSearchKey] = useState("");
  // The passed role is only the starting value; later loads overwrite it and a handover clears it.
  const [role, setRole] = useState(community.role);
  const isSearching = searchKey !== "";
  const { close } = useOwnScreen();

  function take(members: Parameters<typeof readMembers>[0]) {
    const rows = readMembers(members);
    const own = rows?.find(isMe);
    // A page or search result without the user's own row says nothing about the role, so the last
    // known one stays.
    if (own) setRole(own.role);
    // Compared with the role the screen was opened with, not the state, so each load that shows a
    // difference sets the flag again.
    if (own && own.role !== community.role) AppSession.getInstance().setRefreshLandingInfo(true);
    return rows;
  }

  const loadPage: LoadPage<CommunityMemberBean> = async (startIdx) => {
    const isStillHere = NavigationService.whileHere();
    const answer = await checkedRequest(
      WebServiceURL.GET_MEMBER_LISTING,
      { cmntId, startIdx },
      { anyCode: true },
    );
    if (!answer) return undefined;
    if (!checkResponseCodeIsSuccess(answer)) {
      // The alert's OK closes the screen, so it is left out once the user has moved on during the
      // request.
      if (isStillHere())
        showMultiOptionAlert({
          message: getResponseMessage(answer),
          optionsList: [{ text: translate("OK"), onPress: () => close() }],
        });
      return undefined;
    }
    // An offset that stands still marks the end, and whatever comes with it is no new page.
    if (number(answer.nextStartIdx) === startIdx) return "unchanged";
    return serverOffsetPage(take(answer.member), answer.nextStartIdx);
  };

  const search: LoadPage<CommunityMemberBean> = async () => {
    const answer = await checkedRequest(
      WebServiceURL.GET_MEMBER_LISTING,
      { cmntId, searchKey },
      { anyCode: true },
    );
    // The matches are not paged.
    return answer && serverOffsetPage(take(answer.member));
  };

  const pages = usePagedList(loadPage, { keyOf, reloadOnFocus: true });
  const matches = usePagedList(search, { keyOf, query: searchKey, enabled: isSearching });

  const [refreshPages, refreshMatches] = [pages.refresh, matches.refresh];
  const refresh = useCallback(async () => {
    // Without a search the second entry is plain false, which Promise.all takes as already done.
    await Promise.all([refreshPages(), isSearching && refreshMatches()]);
  }, [refreshPages, refreshMatches, isSearching]);

  const [removeFromPages, removeFromMatches] = [pages.removeRow, matches.removeRow];

  const select = useCallback(
    (member: CommunityMemberBean) =>
      showMemberMenu(member, {
        community: { ...community, role },
        onChanged: refresh,
        onRemoved() {
          // Some servers then leave out the list, which would keep the last match.
          removeFromPages(member);
          // The same member can be in both lists, so the row goes from both before the reload
          // starts.
          removeFromMatches(member);
          void refresh();
        },
        onHandedOver: () => setRole(undefined),
      }),
    [community, role, refresh, removeFromPages, removeFromMatches],
  );

  // The combined refresh comes after the spread so that it replaces the list's own.
  return { list: { ...(isSearching ? matches : pages), refresh }, searchKey, setSearchKey, select };
}
