/*
 * Goes through views that have been laid out and puts into words what a person could not see, read
 * or tap. layoutFaults compares the sizes with a second layout under a browser's rules, then
 * checks each reachable view for its room, name, place, text, styles and cover. coveredFields is a
 * separate check for the time when the keyboard is up. Both expect the list as layOut returns it,
 * with the root first and parents ahead of their children.
 */
import { BROWSER_RULES, isUnderstood, layOut } from "./layout";
import { isIcon, measureText } from "./measureText";
import type { Screen } from "./screens";
import { ancestry, type Frame, isField, isReachable, labelOf, roleOf, textOf, type View } from "./View";

/** What lies beyond the edge here is reached by swiping, or is on its way in or out. */
const movesSideways = (view: View) =>
  (view.type.includes("Scroll") && view.props.flexDirection === "row") ||
  view.props.transform?.some((step) => "translateX" in step) ||
  view.props.testID === "keyboard.toolbar";

/**
 * The line runs upwards, so the last match is the outermost one. A vertical scroller counts as its
 * own.
 */
const scrollerOf = (view: View) =>
  ancestry(view).findLast(({ type, props }) => /ScrollView$/.test(type) && props.flexDirection !== "row");

/**
 * A missing style becomes NaN, which is not above 0.
 */
const grows = ({ props }: View) => Number(props.flexGrow) > 0 || Number(props.flex) > 0;
const sizeOf = ({ frame }: Pick<View, "frame">) =>
  `${Math.round(frame?.width ?? 0)} x ${Math.round(frame?.height ?? 0)}`;

/** Finds the innermost growing views whose size is far from that in a browser, where the app was designed. */
function distorted(views: View[], screen: Screen) {
  // The root's children are passed without it, because layOut adds a root itself. Tags stay the
  // same in both layouts and join them.
  const inBrowser = new Map(
    layOut(views[0]?.children ?? [], screen, BROWSER_RULES).map((view) => [view.tag, view]),
  );
  const isDistorted = ({ tag, frame }: View) => {
    const { width = 0, height = 0 } = inBrowser.get(tag)?.frame ?? {};
    return (
      frame !== undefined && Math.max(Math.abs(frame.width - width), Math.abs(frame.height - height)) > 20
    );
  };
  const isCulprit = (view: View) => grows(view) && isDistorted(view);
  // A culprit with a culprit among its direct children leaves the report to that child.
  return new Map(
    views
      .filter((view) => isCulprit(view) && !view.children.some(isCulprit))
      .map((view) => [view.tag, sizeOf(inBrowser.get(view.tag) ?? {})]),
  );
}

/** How far a view reaches out of the row or the screen that holds it. */
function overhang({ frame, parent }: View) {
  if (!frame) return 0;
  // Stops at the first view that moves sideways, since what reaches out of that can be brought in.
  for (let around = parent; around?.frame && !movesSideways(around); around = around.parent) {
    const outer = around.frame;
    // The larger of the overhangs on the right and on the left. A button 150 wide at the start of
    // a row 100 wide gives 50.
    const beyond = Math.max(frame.pageX + frame.width - outer.pageX - outer.width, outer.pageX - frame.pageX);
    if (beyond > 6 && (around.props.flexDirection === "row" || around.type === "Root"))
      return Math.round(beyond);
  }
  return 0;
}

const isControl = (view: View) => /^(button|link|switch)$/.test(roleOf(view) ?? "");

/** What a text loses in a frame that is too small for it. */
function cutText(view: View, { pageY, width, height }: Frame): string | undefined {
  const needed = measureText(view, width);
  // Two lines at the default size need 35, so a height of 18 is reported even with the 3 allowed
  // for rounding.
  if (height + 3 < needed.height) return `is cut off: ${sizeOf(view)}, not ${Math.round(needed.height)} high`;

  // Outside a button, a broken word or a text that sticks out is no fault.
  const button = ancestry(view).find((around) => roleOf(around) === "button");
  if (!button?.frame) return undefined;
  if (needed.widestWord > width + 1 && !isIcon(view)) return `breaks a word: ${sizeOf(view)}`;
  const isHigher =
    pageY < button.frame.pageY - 4 || pageY + height > button.frame.pageY + button.frame.height + 4;
  return isHigher ? `is higher than its button: ${sizeOf(view)} in ${sizeOf(button)}` : undefined;
}

/** The control that takes the taps on the middle of an earlier one. */
function coverOf(control: View, later: View[]): View | undefined {
  const { pageX = 0, pageY = 0, width = 0, height = 0 } = control.frame ?? {};
  // The middle of the control is inside a frame if it is less than half the frame's size away from
  // the frame's own middle, both across and down.
  const isHit = ({ frame }: View) =>
    frame !== undefined &&
    Math.abs(pageX + width / 2 - frame.pageX - frame.width / 2) < frame.width / 2 &&
    Math.abs(pageY + height / 2 - frame.pageY - frame.height / 2) < frame.height / 2;
  // A control within this one doesn't cover it. Controls with different scrollers are not
  // compared, because scrolling shifts them against each other.
  return later.find(
    (view) => isHit(view) && !ancestry(view).includes(control) && scrollerOf(view) === scrollerOf(control),
  );
}

const HAS_CONTENT = /Image|WebView|Video|Camera|MapView|SvgView|TextInput|ScrollView/;

/**
 * Returns the first fault only, so the order counts: a view without room is not also blamed for
 * its name or place.
 */
function faultOf(view: View, screen: Screen): string | undefined {
  const { type, frame } = view;
  const isText = type === "RCTText" && textOf(view).trim() !== "";
  if (!frame || !(isText || isControl(view) || HAS_CONTENT.test(type))) return undefined;

  // A text that needs 60 and gets 12 is squeezed, as 12 is below 20. A single letter that needs 5
  // and gets 5 is not, as its limit is 4.
  const isSqueezed = isText && !isIcon(view) && frame.width < Math.min(20, measureText(view).width - 1);
  if (frame.width < 1 || frame.height < 1 || isSqueezed) return `has no room: ${sizeOf(view)}`;
  if (!isText && !isControl(view)) return undefined;
  // labelOf drops the letters of icons, so a button that shows just an icon needs a label of its
  // own.
  if (labelOf(view) === "" && !isIcon(view)) return "has no name for a screen reader";

  const middle = frame.pageY + frame.height / 2;
  const isInReach = middle >= screen.insets.top && middle <= screen.height - screen.insets.bottom;
  if (!isInReach && !scrollerOf(view) && !ancestry(view).some(movesSideways))
    return `lies under a system bar or off the screen, at ${Math.round(middle)}`;

  // What begins beyond the right edge is not measured against its row.
  const beyond = frame.pageX < screen.width ? overhang(view) : 0;
  if (beyond > 0) return `runs ${beyond} out of its row`;
  return isText ? cutText(view, frame) : undefined;
}

const named = (view: View, fault: string) => `layout: ${view.type} "${labelOf(view).slice(0, 40)}" ${fault}`;

/** What a phone would hide or distort. */
export function layoutFaults(views: View[], screen: Screen): string[] {
  const sizesInBrowser = distorted(views, screen);
  const reachable = views.filter(isReachable);
  const controls = reachable.filter(isControl);
  return reachable.flatMap((view) => {
    const size = sizesInBrowser.get(view.tag);
    const style = Object.entries(view.props).find((entry) => !isUnderstood(...entry));
    // Only controls further down the list can cover this one, since later views are drawn over
    // earlier ones.
    const cover = isControl(view) && coverOf(view, controls.slice(controls.indexOf(view) + 1));
    const faults = [
      size ? `is ${sizeOf(view)}, but ${size} in a browser` : faultOf(view, screen),
      style && `has a style that no phone understands, ${style.join(": ")}`,
      cover && `lies under "${labelOf(cover)}"`,
      // Layouts are tried at the usual text size alone.
      isField(view) && !view.props.maxFontSizeMultiplier && "lets large text grow out of it",
    ];
    return faults.flatMap((fault) => (fault ? [named(view, fault)] : []));
  });
}

/** With the keyboard up: the fields that it covers and that no scrolling can bring out. */
export function coveredFields(views: View[], screen: Screen): string[] {
  const keyboardTop = screen.height - screen.keyboardHeight;
  return views
    .filter((view) => isField(view) && !ancestry(view).some(movesSideways))
    .filter((field) => {
      const { pageY = 0, height = 0 } = field.frame ?? {};
      const scroller = scrollerOf(field);
      const contentHeight = scroller?.children.at(-1)?.frame?.height ?? 0;
      // How far the content can still scroll: 900 high in a scroller of 700 leaves 200. Without a
      // scroller it is 0.
      const spare = Math.max(0, contentHeight - (scroller?.frame?.height ?? 0));
      // The upper 30 of a field are enough. With the keyboard's top at 500, a field 48 high at 600
      // is covered (630), unless 200 can be scrolled (430).
      return (
        pageY + Math.min(height, 30) - spare > keyboardTop &&
        !scroller?.props.automaticallyAdjustKeyboardInsets
      );
    })
    .map((field) => named(field, "lies under the keyboard"));
}
