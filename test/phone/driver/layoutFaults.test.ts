/*
 * Lays out small trees of views on one iOS screen and expects the joined report to contain a piece
 * of the matching fault. Other faults may appear beside it without failing the test.
 */
import { expect, test } from "vitest";
import { layOut } from "./layout";
import { layoutFaults } from "./layoutFaults";
import { screenOf } from "./screens";
import type { NativeView, ViewProps } from "./View";

/**
 * The first view gets 2, as layOut gives 1 to its root. Tags must differ, because sizes are looked
 * up by them.
 */
let lastTag = 1;
const view = (props: ViewProps, ...children: NativeView[]): NativeView => {
  lastTag += 1;
  return { tag: lastTag, type: "text" in props ? "RCTRawText" : "RCTView", props, children };
};
/**
 * The content goes into a raw child, which is where textOf looks for it. The outer view carries
 * the style.
 */
const text = (content: string, props: ViewProps = {}): NativeView => ({
  ...view(props, view({ text: content })),
  type: "RCTText",
});
const button = (content: string, props: ViewProps = {}) => view({ role: "button", ...props }, text(content));
const row = { flexDirection: "row" };

test.for<[fault: string, content: NativeView]>([
  ["46 x 18 in a browser", view({ alignSelf: "flex-start" }, view({ flexGrow: 1 }, text("A reply")))],
  ["no room", view(row, button("Go", { width: 0 }))],
  ["screen reader", button("", { width: 40, height: 40 })],
  ["system bar", view({ position: "absolute", top: -40 }, text("Behind the clock"))],
  ["out of its row", view({ ...row, width: 100 }, button("Much further than that", { width: 150 }))],
  ["cut off", text("Two lines\nof text", { height: 18 })],
  ["breaks a word", button("Unabbreviated", { width: 50 })],
  ["higher than its button", button("Two lines\nof text", { height: 18 })],
  ["lies under", view({}, button("First", { marginBottom: -18 }), button("Second"))],
  ["large text", { ...view({ height: 40, accessibilityLabel: "Name" }), type: "AndroidTextInput" }],
  ["no phone understands, width: 10px", view({ width: "10px" })],
  ["no phone understands, opacity: NaN", view({ opacity: "NaN" })],
])("a layout fault is reported: %s", ([fault, content]) => {
  const screen = screenOf("ios", "usual");
  // Starts below the system bar, so that only content which moves up, as by `top: -40`, gets under
  // it.
  const page = view({ marginTop: screen.insets.top }, content);
  expect(layoutFaults(layOut([page], screen), screen).join("\n")).toContain(fault);
});
