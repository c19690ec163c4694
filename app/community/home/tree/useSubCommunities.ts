import { useCallback, useMemo } from "react";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType } from "@/community/model/standing";
import { useRecord } from "@/components/hooks/useRecord";
import { loadTree } from "./api";
import { searchTree } from "./filterTree";
import type { TreeUpdates } from "./rowActions";

const withFollowed = (tree: CommunityItem[], cmntId: number | undefined): CommunityItem[] =>
  tree.map((community) =>
    community.cmntId === cmntId
      ? { ...community, role: CommunityRoleType.FOLLOWER }
      : { ...community, childCmntList: withFollowed(community.childCmntList ?? [], cmntId) },
  );

/** The tree below a community. `communities` is the part that matches the search, absent until the tree is there. */
export function useSubCommunities(parentCmntId: number | undefined, searchText: string) {
  const { setRecord, ...state } = useRecord(useCallback(() => loadTree(parentCmntId), [parentCmntId]));
  const { record: tree, reload } = state;
  const updates = useMemo<TreeUpdates>(
    () => ({
      reload,
      markFollowed: ({ cmntId }) => setRecord((current) => withFollowed(current, cmntId)),
    }),
    [reload, setRecord],
  );
  const communities = useMemo(() => tree && searchTree(tree, searchText), [tree, searchText]);
  return { state: { ...state, record: communities }, communities, updates };
}
