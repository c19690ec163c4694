// What React Native's C++ puts on the global object: a Fabric that keeps the tree and draws nothing.
import type { Frame, NativeView } from "../driver/View";
import { ask, on } from "./host";

interface ShadowNode extends NativeView {
  /** React's own record of the view, to which its events are delivered. */
  handle: unknown;
  /**
   * `appendChild` pushes into this array in place, so a node has to keep the very array that it
   * was created with.
   */
  children: ShadowNode[];
}
type Props = Record<string, unknown> | null;
type Deliver = (handle: unknown, name: string, payload: object) => void;

export const ROOT_TAG = 1;
const NOWHERE: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };
/**
 * Kept by tag and not by node: a clone has its original's tag and so keeps the last frame that the
 * driver sent. A commit doesn't clear them.
 */
const frames = new Map<number, Frame>();
/**
 * The tree of the last commit, with the parent that a node itself doesn't record. For a fresh
 * clone the tag still leads to the committed node.
 */
const live = new Map<number, { node: ShadowNode; parent?: ShadowNode }>();
/** Web views whose process Android has ended. Nothing but removing them is of use. */
const gone = new Set<number>();
const callables: Record<string, () => Record<string, (...args: unknown[]) => void>> = {};
let roots: ShadowNode[] = [];
let deliver: Deliver = () => {};
let document: unknown;
/** Since the driver last asked for the tree. */
let isChanged = false;

/** Nothing of a node is enumerable, or the worklets' library would try to copy React's whole tree. */
function createNode(fields: ShadowNode) {
  // A bare `value` descriptor also makes the fields read-only. The objects behind `props` and
  // `children` stay mutable, which `setNativeProps` and `appendChild` rely on.
  const properties = Object.entries(fields).map(([key, value]) => [key, { value }]);
  return Object.defineProperties({}, Object.fromEntries(properties)) as ShadowNode;
}
/**
 * The clone keeps tag, type and handle, so frames and events still find it. Changes win over old
 * props: { a: 1, b: 2 } with { b: 3 } gives { a: 1, b: 3 }, and null changes nothing.
 */
const clone = ({ tag, type, handle, props }: ShadowNode, changes: Props, children: ShadowNode[]) =>
  createNode({ tag, type, handle, props: { ...props, ...changes }, children });

/**
 * A view without a frame yet measures as all zeros, so the callers below need no check of their
 * own.
 */
const frameOf = (node?: ShadowNode) => frames.get(node?.tag ?? 0) ?? NOWHERE;
const measuring = {
  measure(node: ShadowNode, done: (...frame: number[]) => void) {
    const { x, y, width, height, pageX, pageY } = frameOf(node);
    done(x, y, width, height, pageX, pageY);
  },
  measureInWindow(node: ShadowNode, done: (...frame: number[]) => void) {
    const { width, height, pageX, pageY } = frameOf(node);
    done(pageX, pageY, width, height);
  },
  measureLayout(node: ShadowNode, other: ShadowNode, _fail: unknown, done: (...frame: number[]) => void) {
    const [frame, from] = [frameOf(node), frameOf(other)];
    // The offset is the difference of the page positions: a view at pageY 150 inside one at pageY
    // 100 answers 50.
    done(frame.pageX - from.pageX, frame.pageY - from.pageY, frame.width, frame.height);
  },
  getBoundingClientRect(node: ShadowNode) {
    const { width, height, pageX, pageY } = frameOf(node);
    return [pageX, pageY, width, height];
  },
  setNativeProps(node: ShadowNode, props: object) {
    // Writes to the committed node with this tag, since the caller may hold an older clone. For a
    // view that isn't mounted the props go into a throwaway object.
    Object.assign(live.get(node.tag)?.node.props ?? {}, props);
    isChanged = true;
  },
  compareDocumentPosition: () => 0,
};

function completeRoot(_root: unknown, children: ShadowNode[]) {
  roots = children;
  isChanged = true;
  // Emptied before the walk, so that views missing from the new tree stop being found by tag and
  // get no more events.
  live.clear();
  const visit = (node: ShadowNode, parent?: ShadowNode) => {
    live.set(node.tag, { node, parent });
    for (const child of node.children) visit(child, node);
  };
  for (const root of roots) visit(root);
}

Object.assign(globalThis, {
  RN$Bridgeless: true,
  RN$registerCallableModule: (name: string, get: (typeof callables)[string]) => {
    callables[name] = get;
  },
  __nativeComponentRegistry__hasComponent: () => true,
  RN$LegacyInterop_UIManager_getConstants: () => ({}),
  RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({ NativeProps: {}, Commands: {} }),
  nativeFabricUIManager: {
    ...measuring,
    createNode: (tag: number, type: string, _root: unknown, props: Props, handle: unknown) =>
      createNode({ tag, type, handle, props: { ...props }, children: [] }),
    cloneNode: (node: ShadowNode) => clone(node, null, node.children),
    cloneNodeWithNewProps: (node: ShadowNode, props: Props) => clone(node, props, node.children),
    // Without a list the clone gets a new, empty array for `appendChild` to fill. With the old
    // array, those children would land in the previous node too.
    cloneNodeWithNewChildren: (node: ShadowNode, children: ShadowNode[] = []) => clone(node, null, children),
    // Takes either children followed by optional props, or props alone. In the second form the
    // clone starts without children.
    cloneNodeWithNewChildrenAndProps: (node: ShadowNode, first: Props | ShadowNode[], second?: Props) =>
      Array.isArray(first) ? clone(node, second ?? null, first) : clone(node, first, []),
    createChildSet: () => [],
    appendChild: (parent: ShadowNode, child: ShadowNode) => parent.children.push(child),
    appendChildToSet: (set: ShadowNode[], child: ShadowNode) => set.push(child),
    completeRoot,
    registerEventHandler: (handler: Deliver) => {
      deliver = handler;
    },
    findShadowNodeByTag_DEPRECATED: (tag: number) => live.get(tag)?.node ?? null,
    dispatchCommand(node: ShadowNode, name: string, args: unknown[]) {
      if (gone.has(node.tag)) ask("report", "exception", `${node.type}.${name}: its process has ended`);
      else ask("called", `${node.type}.${name}`, args);
    },
    configureNextLayoutAnimation() {},
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    findNodeAtPoint() {},
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
    unstable_getCurrentEventPriority: () => 0,
  },
});

/** React Native's module for refs, which answer like a browser's elements. */
export const domModule = {
  ...measuring,
  linkRootNode: (_tag: number, handle: unknown) => {
    document = handle;
    return { tag: ROOT_TAG };
  },
  isConnected: (node: ShadowNode | number) =>
    typeof node === "number" ? node === ROOT_TAG : live.has(node?.tag),
  getChildNodes: (node: ShadowNode) => live.get(node?.tag)?.node.children.map(({ handle }) => handle) ?? [],
  // A mounted view answers with its parent's handle, or with the document if it is a root of the
  // tree. One that isn't mounted has no parent at all.
  getParentNode: (node: ShadowNode) =>
    live.has(node?.tag) ? (live.get(node.tag)?.parent?.handle ?? document) : null,
  getTagName: (node: ShadowNode) => `RN:${node.type}`,
};

function fire(tag: number, name: string, payload: object) {
  const node = live.get(tag)?.node;
  // Marked before the event is delivered, so a command that the app sends from its handler is
  // already reported as an exception.
  if (name === "topRenderProcessGone") gone.add(tag);
  if (node) deliver(node.handle, name, { target: tag, ...payload });
}

Object.assign(on, {
  emit: (name, ...args) => callables.RCTDeviceEventEmitter?.().emit?.(name, ...args),
  call: (module, method, ...args) => callables[module]?.()[method]?.(...args),
  fire,
  tree(id) {
    // Copies the fields into ordinary objects, because JSON would write a node without enumerable
    // properties as {}. React's handle stays behind.
    const plain = ({ tag, type, props, children }: ShadowNode): NativeView => ({
      tag,
      type,
      props,
      children: children.map(plain),
    });
    // An unchanged tree is answered with no value, which spares copying and sending it again.
    ask("evaluated", id, { value: isChanged ? roots.map(plain) : undefined });
    isChanged = false;
  },
  frames(changed) {
    // All frames are stored before the first event goes out, so a layout handler that measures
    // another view gets its new frame too.
    for (const { tag, frame } of changed) frames.set(tag, frame);
    for (const { tag, frame, isResized } of changed)
      if (isResized && live.get(tag)?.node.props.onLayout) {
        const { x, y, width, height } = frame;
        fire(tag, "topLayout", { layout: { x, y, width, height } });
      }
  },
} satisfies Partial<typeof on>);
