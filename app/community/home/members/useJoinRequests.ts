/*
 * Loads the pending join requests of a community as one list and answers them. Approving or
 * declining reloads the list only when the call reports success, so a failed answer leaves the
 * rows as they were.
 */
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { usePagedList } from "@/components/lists/usePagedList";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { readList } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestForScreen } from "@/core/webService/requestForScreen";
import { NavigationService } from "@/navigation/NavigationService";
import { answerJoinRequest, type JoinRequest } from "./api";

export function useJoinRequests(cmntId: number | undefined) {
  const { close } = useOwnScreen();
  const list = usePagedList<JoinRequest>(
    async () => {
      const isStillHere = NavigationService.whileHere();
      const answer = await requestForScreen(WebServiceURL.GET_COMMUNITY_JOIN_REQUEST, { cmntId });
      const rows = readList(answer?.pendingList);
      // An answer without a list means nobody is waiting, while no answer at all means the request
      // failed; only the first gets this alert.
      if (answer && !rows && isStillHere())
        showMultiOptionAlert({
          message: "Request list is currently empty.",
          optionsList: [{ text: translate("OK"), onPress: () => close() }],
        });
      // A missing list becomes an empty page, and a failed request passes on its missing answer
      // instead of looking empty.
      return answer && { rows: rows ?? [] };
    },
    { keyOf: ({ id, userId }) => `CMNTJOINREQLIST_${id ?? userId}`, reloadOnFocus: true },
  );

  async function answer(joinRequest: JoinRequest, isApproved: boolean) {
    if (await answerJoinRequest(cmntId, joinRequest, isApproved)) await list.refresh();
  }

  return { list, answer };
}
