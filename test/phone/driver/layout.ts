/*
 * Mirrors a tree of native views as Yoga nodes, has Yoga calculate them, and reads the results
 * back as a flat list of views with frames. The STYLES table, filled while the module loads, turns
 * each known style into a setter call. A style reaches the table from createNode only if
 * isUnderstood accepts it, and the fault checks use the same test to report the rest. The nodes
 * live only during one call of layOut, while the two sets of rules are shared by all calls.
 */
import Yoga, {
  Align,
  type Config,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from "yoga-layout";
import { measureText } from "./measureText";
import type { Screen } from "./screens";
import { isField, type NativeView, type View } from "./View";

function configWith(errata: Errata) {
  const config = Yoga.Config.create();
  config.setErrata(errata);
  return config;
}
/**
 * React Native keeps Yoga's old rules. By one of them a growing child makes a parent that is sized by its
 * content take all the room there is, which no browser does.
 */
export const PHONE_RULES = configWith(Errata.All);
/**
 * Clears a single bit and keeps the others, so two layouts of the same tree can differ by that
 * rule alone.
 */
export const BROWSER_RULES = configWith(Errata.All & ~Errata.StretchFlexBasis);

/** "space-between" to "SpaceBetween", as Yoga's enums and setters are named. */
const pascal = (name: string) => name.replace(/(^|-)(\w)/g, (_all, _dash, letter) => letter.toUpperCase());

type Setter = (node: Node, value: unknown) => void;

/** What each style does to a node. */
const STYLES = new Map<string, Setter>();
/**
 * What stands in `before` goes ahead of the value: "marginTop" with 8 becomes `setMargin(Edge.Top,
 * 8)`. A node without such a setter ignores the style.
 */
function addStyle(name: string, method: string, ...before: unknown[]) {
  STYLES.set(name, (node, value) => {
    const setters = node as unknown as Record<string, (...values: unknown[]) => void>;
    setters[`set${method}`]?.(...before, value);
  });
}

const SIZES = ["width", "height", "minWidth", "minHeight", "maxWidth", "maxHeight", "aspectRatio"];
const FLEXES = ["flex", "flexGrow", "flexShrink", "flexBasis"];
for (const name of [...SIZES, ...FLEXES]) addStyle(name, pascal(name));

const EDGES = ["", "Horizontal", "Vertical", "Top", "Bottom", "Left", "Right", "Start", "End"] as const;
for (const side of EDGES) {
  const edge = Edge[side || "All"];
  addStyle(`margin${side}`, "Margin", edge);
  addStyle(`padding${side}`, "Padding", edge);
  addStyle(`border${side}Width`, "Border", edge);
}
// These are offsets, named in lower case in the props but not in Yoga's enum: "top" sets the
// position of Edge.Top.
for (const side of ["Top", "Bottom", "Left", "Right", "Start", "End"] as const)
  addStyle(side.toLowerCase(), "Position", Edge[side]);
addStyle("inset", "Position", Edge.All);
for (const [name, gutter] of Object.entries({
  gap: Gutter.All,
  rowGap: Gutter.Row,
  columnGap: Gutter.Column,
}))
  addStyle(name, "Gap", gutter);

const ENUMS = {
  flexDirection: FlexDirection,
  justifyContent: Justify,
  alignItems: Align,
  alignSelf: Align,
  alignContent: Align,
  overflow: Overflow,
  display: Display,
};
// The plain setter must be added first, because the wrapper reads it back and then takes its
// place. "space-between" becomes "SpaceBetween", and so Justify.SpaceBetween reaches
// `setJustifyContent`.
for (const [name, values] of Object.entries(ENUMS)) {
  addStyle(name, pascal(name));
  const set = STYLES.get(name);
  STYLES.set(name, (node, value) => set?.(node, values[pascal(String(value)) as keyof typeof values]));
}
// Not among ENUMS, since "nowrap" would turn into "Nowrap", while Yoga calls it NoWrap.
STYLES.set("flexWrap", (node, value) => node.setFlexWrap(value === "wrap" ? Wrap.Wrap : Wrap.NoWrap));
STYLES.set("position", (node, value) => {
  if (value === "absolute") node.setPositionType(PositionType.Absolute);
});

/** Phones ignore a style that they don't understand, and iOS ends the app over some numbers that are none. */
export function isUnderstood(name: string, value: unknown): boolean {
  // The steps of a transform are checked value by value. The blank name matches no style, so only
  // numbers that are none fail here, as in `[{ translateX: NaN }]`.
  if (Array.isArray(value))
    return value.every((step) => Object.values(Object(step)).every((part) => isUnderstood("", part)));
  // Catches both the number and its spelling as a string. Only a text's own content may read
  // "NaN".
  if (/^(NaN|-?Infinity)$/.test(String(value))) return name === "text";
  if (typeof value !== "string" || !STYLES.has(name)) return true;
  if (name in ENUMS) return pascal(value) in ENUMS[name as keyof typeof ENUMS];
  // What is left are sizes and distances given as strings: "auto" and "50%" pass, "10px" doesn't.
  return /^(position|flexWrap)$/.test(name) || /^(auto|[-\d.]+%)$/.test(value);
}

/** Views whose size comes from the system. */
const NATURAL_SIZES: Record<string, { width: number; height: number }> = {
  AndroidSwitch: { width: 50, height: 30 },
  RCTSwitch: { width: 50, height: 30 },
  Switch: { width: 50, height: 30 },
  RNDateTimePicker: { width: 320, height: 216 },
  RNCSlider: { width: 100, height: 40 },
};

function createNode(view: NativeView, screen: Screen, config: Config): Node {
  const { props, type } = view;
  const node = Yoga.Node.create(config);
  for (const [name, value] of Object.entries(props))
    if (value !== undefined && value !== null && isUnderstood(name, value)) STYLES.get(name)?.(node, value);
  // Must follow the loop above, as it replaces the padding set there: with an inset of 50, a
  // `paddingTop` of 10 becomes 60. An edge that is "off" keeps its plain padding.
  if (type === "RNCSafeAreaView") {
    const edges = props.edges as Record<"top" | "bottom", string>;
    for (const side of ["Top", "Bottom"] as const) {
      const key = side === "Top" ? "top" : "bottom";
      if (edges[key] !== "off")
        node.setPadding(Edge[side], screen.insets[key] + Number(props[`padding${side}`] ?? 0));
    }
  }
  if (type === "RCTModalHostView") {
    node.setPositionType(PositionType.Absolute);
    node.setWidth(screen.width);
    node.setHeight(screen.height);
  }

  const natural = NATURAL_SIZES[type];
  // Yoga allows no children under a node that measures itself, so the recursion ends at these
  // views. Where the width is unlimited, the room that Yoga passes is no usable number and is left
  // out.
  if (natural) node.setMeasureFunc(() => natural);
  else if (type === "RCTText" || isField(view))
    node.setMeasureFunc((room, mode) => measureText(view, mode === MeasureMode.Undefined ? undefined : room));
  else
    for (const [index, child] of view.children.entries())
      node.insertChild(createNode(child, screen, config), index);
  return node;
}

/** Gives each view the frame that Yoga, the phones' layout engine, works out. Returns the views as a list. */
export function layOut(children: NativeView[], screen: Screen, rules = PHONE_RULES): View[] {
  const root: NativeView = { tag: 1, type: "Root", props: {}, children };
  const rootNode = createNode(root, screen, rules);
  rootNode.calculateLayout(screen.width, screen.height, Direction.LTR);
  const views: View[] = [];
  // Lists a view before its children. The root therefore comes first, and a parent's place on the
  // page is known when its children add their own to it.
  function read({ children, ...own }: NativeView, node?: Node, parent?: View): View {
    const view: View = { ...own, parent, children: [] };
    views.push(view);
    if (node) {
      const { left: x, top: y, width, height } = node.getComputedLayout();
      const { pageX = 0, pageY = 0 } = parent?.frame ?? {};
      view.frame = { x, y, width, height, pageX: pageX + x, pageY: pageY + y };
    }
    // The pieces of a text have no nodes, and asking for them by index would fail. Elsewhere the
    // indexes agree, because createNode inserts the children in order.
    const hasNodes = node && node.getChildCount() > 0;
    view.children = children.map((child, index) =>
      read(child, hasNodes ? node.getChild(index) : undefined, view),
    );
    return view;
  }
  read(root, rootNode);
  // Yoga's nodes are outside the reach of garbage collection. They may go only now that every
  // frame has been read.
  rootNode.freeRecursive();
  return views;
}
