import { useEffect, useState } from "react";
import type { CommunitySelection } from "@/community/home/tree/CommunityTreeList";
import { filterTree } from "@/community/home/tree/filterTree";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType } from "@/community/model/standing";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";

export const isEligibleParent = ({ role, childCommunity }: CommunityItem) =>
  role !== CommunityRoleType.NONMEMBER && childCommunity !== "N";

/** Where a new sub-community goes. `tree` is absent until it has loaded, and `parent` while the user chooses. */
export function useParentChoice(community: CommunityItem) {
  const [tree, setTree] = useState<CommunityItem[]>();
  const [choice, setChoice] = useState<{ selection?: CommunitySelection }>();
  const parentCmntId = community.cmntId;

  useEffect(() => {
    void requestUnderOverlay(WebServiceURL.SEARCH_OTHER_COMMUNITY, { parentCmntId }).then((answer) => {
      if (!answer) return;
      const candidates = filterTree(answer.searchList ?? [], isEligibleParent);
      setTree(candidates);
      setChoice(candidates.length === 0 ? {} : undefined);
    });
  }, [parentCmntId]);

  return {
    tree,
    parent: choice && (choice.selection ?? { content: community, path: "" }),
    /** No selection means the community itself. */
    choose: (selection?: CommunitySelection) => setChoice({ selection }),
    chooseAgain: () => setChoice(undefined),
  };
}
