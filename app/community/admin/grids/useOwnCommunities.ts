/*
 * Lists the communities from `loadOwnCommunities` page by page, starting at page 1 and keyed by
 * `cmntId`, and loads them again when the screen regains focus.
 */
import { communityChanges, isStillMember } from "@/community/model/communityChanges";
import { usePagedList } from "@/components/lists/usePagedList";
import { useTakenOut } from "@/components/lists/useTakenOut";
import { loadOwnCommunities } from "./api";

export function useOwnCommunities() {
  const list = usePagedList(loadOwnCommunities, {
    keyOf: ({ cmntId }) => cmntId,
    firstPage: 1,
    reloadOnFocus: true,
  });
  useTakenOut(list, communityChanges, isStillMember);
  return list;
}
