// Runs in the page before the app. React reports each commit to this hook, also in a release build.
const PERFORMED_WORK = 1;
/** Function and class components, and those made by `forwardRef` and `memo`. */
const COMPONENT_TAGS = new Set([0, 1, 11, 15]);
const ROW_NAMES = new Set(["FeedRow", "MessageRow"]);

/** The keys of the list rows in which any component has run since this was last cleared. */
window.drawnRows = new Set();

function rowKey(row) {
  const { post, message } = row.memoizedProps;
  return post?.postId ?? message?._id;
}

function visit(fiber, outerRow) {
  const row = ROW_NAMES.has(fiber.type?.name) ? fiber : outerRow;
  if (row && COMPONENT_TAGS.has(fiber.tag) && fiber.flags & PERFORMED_WORK) window.drawnRows.add(rowKey(row));
  // Children that were taken over as they stood still carry the flags of an older commit.
  if (fiber.child === fiber.alternate?.child) return;
  for (let child = fiber.child; child; child = child.sibling) visit(child, row);
}

window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberRoot: (_renderer, root) => visit(root.current),
};
