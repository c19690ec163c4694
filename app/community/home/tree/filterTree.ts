import type { CommunityItem } from "@/community/model/CommunityInfoBean";

type Test = (community: CommunityItem) => boolean;

const branchPasses = (community: CommunityItem, test: Test): boolean =>
  test(community) || (community.childCmntList ?? []).some((child) => branchPasses(child, test));

/** The top-level communities that pass, or hold one that does at any depth. Each stays whole. */
export const filterTree = (tree: readonly CommunityItem[], test: Test) =>
  tree.filter((community) => branchPasses(community, test));

export const searchTree = (tree: readonly CommunityItem[], text: string) =>
  text === ""
    ? tree
    : filterTree(tree, ({ cmntTitle }) => (cmntTitle ?? "").toLowerCase().includes(text.toLowerCase()));
