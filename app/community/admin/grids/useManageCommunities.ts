/*
 * Splits one paged list of communities into those the member owns and those they only follow, and
 * lets one of each be ticked and then deleted or unfollowed. `section` filters the rows by
 * `sectionOf`, so a row sits in exactly one of the two. `toggle` keeps the ticked id under the
 * section's name, `section` looks it up among the rows still there, and `confirm` sends it once
 * the alert is answered with OK. A send that succeeds goes on to `refresh`, which drops both ticks
 * and loads the list again.
 */
import { useCallback, useState } from "react";
import { isOwnerOf } from "@/community/admin/managerRights";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { communityChanges, isStillMember } from "@/community/model/communityChanges";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { usePagedList } from "@/components/lists/usePagedList";
import { useTakenOut } from "@/components/lists/useTakenOut";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { ALL_PAGES, deleteCommunities, loadJoinedCommunities, unfollowCommunities } from "./api";

const SECTIONS = {
  own: {
    title: "Own Community",
    action: "Delete",
    question: "Are you sure to delete selected communities?",
    send: deleteCommunities,
  },
  followed: {
    title: "Followed Community",
    action: "Unfollow",
    question: "Are you sure to unfollow selected communties?",
    send: unfollowCommunities,
  },
};

type SectionName = keyof typeof SECTIONS;

export interface ManagedSection {
  title: string;
  action: string;
  communities: CommunityInfoBean[];
  selectedId: number | undefined;
  /** Asks, and then deletes or unfollows the selected community. */
  confirm(): void;
}

const sectionOf = (community: CommunityInfoBean): SectionName => (isOwnerOf(community) ? "own" : "followed");

export function useManageCommunities() {
  const [isLoaded, setLoaded] = useState(false);
  const [selection, setSelection] = useState<Partial<Record<SectionName, number>>>({});
  const list = usePagedList(
    async (start) => {
      const page = await loadJoinedCommunities(start);
      // Set only when a page has come, so a first load that brings nothing is not taken for an
      // empty list.
      if (page) setLoaded(true);
      return page;
    },
    { keyOf: ({ cmntId }) => cmntId, firstPage: ALL_PAGES, reloadOnFocus: true },
  );
  useTakenOut(list, communityChanges, isStillMember);

  useOnFocus(useCallback(() => setSelection({}), []));

  function refresh() {
    setSelection({});
    return list.refresh();
  }

  const toggle = useCallback((community: CommunityInfoBean) => {
    const { cmntId } = community;
    const name = sectionOf(community);
    // Holds at most one id per section. With `{ own: 5 }`, ticking own community 7 gives `{ own: 7
    // }`, ticking 7 again clears it, and a tick under `followed` stays as it was throughout.
    setSelection((current) => ({ ...current, [name]: current[name] === cmntId ? undefined : cmntId }));
  }, []);

  function section(name: SectionName): ManagedSection {
    const { title, action, question, send } = SECTIONS[name];
    const communities = list.rows.filter((community) => sectionOf(community) === name);
    // A load may have taken the community away since it was ticked.
    const selectedId = communities.find(({ cmntId }) => cmntId === selection[name])?.cmntId;
    function confirm() {
      // Nothing is asked while the section has no ticked row.
      if (selectedId === undefined) return;
      showMultiOptionAlert({
        message: translate(question),
        optionsList: [
          { text: "Cancel", style: "cancel" },
          { text: translate("OK"), onPress: async () => (await send([selectedId])) && refresh() },
        ],
      });
    }
    return { title, action, communities, selectedId, confirm };
  }

  return {
    own: section("own"),
    followed: section("followed"),
    isLoaded,
    hasFailed: list.hasFailed,
    retry: list.retry,
    isRefreshing: list.isRefreshing,
    hasMore: list.next !== undefined,
    loadMore: list.loadMore,
    refresh,
    toggle,
  };
}
