import type { CommunityItem } from "@/community/model/CommunityInfoBean";

export interface TreeNode {
  community: CommunityItem;
  /** Its index among its siblings, after those of its ancestors: "0.2.1". */
  position: string;
  /** 0 at the top. */
  level: number;
  /** The titles from the top down, joined by "/". */
  path: string;
  hasChildren: boolean;
  isExpanded: boolean;
}

/** The rows in view, in order: one flat list, so that a large tree is windowed as a whole. */
export function visibleNodes(
  communities: readonly CommunityItem[],
  isExpanded: (position: string) => boolean,
  parent?: TreeNode,
): TreeNode[] {
  return communities.flatMap((community, index) => {
    const children = community.childCmntList ?? [];
    const position = parent ? `${parent.position}.${index}` : String(index);
    const node = {
      community,
      position,
      level: parent ? parent.level + 1 : 0,
      path: (parent ? `${parent.path}/` : "") + (community.cmntTitle ?? ""),
      hasChildren: children.length > 0,
      isExpanded: children.length > 0 && isExpanded(position),
    };
    return node.isExpanded ? [node, ...visibleNodes(children, isExpanded, node)] : [node];
  });
}
