import { useCallback, useMemo } from "react";
import { useRecord } from "@/components/hooks/useRecord";
import { loadTree } from "./api";
import { searchTree } from "./filterTree";
import type { TreeUpdates } from "./rowActions";

/** The tree below a community. `communities` is the part that matches the search, absent until the tree is there. */
export function useSubCommunities(parentCmntId: number | undefined, searchText: string) {
  const state = useRecord(useCallback(() => loadTree(parentCmntId), [parentCmntId]));
  const { record: tree, reload } = state;
  const updates = useMemo<TreeUpdates>(() => ({ reload }), [reload]);
  const communities = useMemo(() => tree && searchTree(tree, searchText), [tree, searchText]);
  return { state: { ...state, record: communities }, communities, updates };
}
