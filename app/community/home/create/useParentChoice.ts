/*
 * Loads the communities that can take a sub-community and keeps track of which one is chosen. The
 * loaded tree and the choice are linked: a new record resets the choice, or settles it at once
 * when there is nothing to pick from.
 */
import { useCallback, useState } from "react";
import type { CommunitySelection } from "@/community/home/tree/CommunityTreeList";
import { filterTree } from "@/community/home/tree/filterTree";
import { type CommunityItem, readCommunities } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType } from "@/community/model/standing";
import { never, useRecord } from "@/components/hooks/useRecord";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";

/**
 * A missing `childCommunity` does not rule a community out; only "N" does.
 */
export const isEligibleParent = ({ role, childCommunity }: CommunityItem) =>
  role !== CommunityRoleType.NONMEMBER && childCommunity !== "N";

/** Where a new sub-community goes. `parent` is absent while the user chooses. */
export function useParentChoice(community: CommunityItem) {
  // Undefined while choosing, `{}` for the community itself, and `{ selection }` for one picked
  // from the tree.
  const [choice, setChoice] = useState<{ selection?: CommunitySelection }>();
  const parentCmntId = community.cmntId;
  const tree = useRecord(
    useCallback(async () => {
      const answer = await requestUnderOverlay(WebServiceURL.SEARCH_OTHER_COMMUNITY, { parentCmntId });
      // A missing answer is passed on as it is. Turning it into an empty list would look like "no
      // candidates" and skip the picker after a failed request.
      return answer && filterTree(readCommunities(answer.searchList), isEligibleParent);
    }, [parentCmntId]),
    { changedAt: never, onRecord: (candidates) => setChoice(candidates.length === 0 ? {} : undefined) },
  );

  return {
    tree,
    parent: choice && (choice.selection ?? { content: community, path: "" }),
    /** No selection means the community itself. */
    choose: (selection?: CommunitySelection) => setChoice({ selection }),
    chooseAgain: () => setChoice(undefined),
  };
}
