import { NavigationContext } from "@react-navigation/native";
import { useCallback, useContext, useMemo, useState } from "react";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType } from "@/community/model/standing";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { useAppEvent } from "@/core/eventBus";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { APICallTag, askForTree } from "./api";
import { searchTree } from "./filterTree";
import type { TreeUpdates } from "./rowActions";

const withFollowed = (tree: CommunityItem[], cmntId: number | undefined): CommunityItem[] =>
  tree.map((community) =>
    community.cmntId === cmntId
      ? { ...community, role: CommunityRoleType.FOLLOWER }
      : { ...community, childCmntList: withFollowed(community.childCmntList ?? [], cmntId) },
  );

/** The tree below a community, as far as it matches the search. `communities` is absent until the first answer. */
export function useSubCommunities(parentCmntId: number | undefined, searchText: string) {
  const [tree, setTree] = useState<CommunityItem[]>();
  const navigation = useContext(NavigationContext);

  const reload = useCallback(() => {
    if (AppSession.getInstance().internetIsOffline) setTree((current) => current ?? []);
    else inBackground("sub-communities", () => askForTree(parentCmntId));
  }, [parentCmntId]);
  useOnFocus(reload);

  useAppEvent(APICallTag.getSubCommuityInfo, (answer) => {
    // Every tree on the stack hears the tag, and only the one in front has asked.
    if (navigation && !navigation.isFocused()) return;
    if (checkValidResponse(answer)) setTree(answer?.searchList ?? []);
    else setTree((current) => current ?? []);
  });

  const updates = useMemo<TreeUpdates>(
    () => ({
      // From behind another tree the answer would land in that one; this one loads again on its next focus.
      reload: () => (navigation?.isFocused() ?? true) && reload(),
      markFollowed: ({ cmntId }) => setTree((current) => current && withFollowed(current, cmntId)),
    }),
    [navigation, reload],
  );
  const communities = useMemo(() => tree && searchTree(tree, searchText), [tree, searchText]);
  return { communities, updates };
}
