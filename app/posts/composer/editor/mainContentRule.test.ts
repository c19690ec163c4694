/*
 * Checks the two rules for the main content in one table: what a press on a tool leads to, and
 * where the new item then lands. The table compares types only, so a separate test looks at the
 * values inside a gallery.
 */
import { expect, it } from "vitest";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { judgeTool, type MainTool, placeItem } from "./mainContentRule";

const { IMAGE, VIDEO, LOCATION, WEB } = viewType;

function item(type: MainTool): PostContentItem {
  if (type === IMAGE) return { type, value: ["a"] };
  return type === LOCATION ? { type, value: { latitude: 1, longitude: 2 } } : { type, value: { url: "" } };
}

// Rows that end in "limit" have no `after`, as nothing is placed then. With [LOCATION, WEB] held,
// a VIDEO takes the location's place but goes last, since it leads only where there is a gallery:
// [WEB, VIDEO].
it.each<[held: MainTool[], tool: MainTool, verdict: ReturnType<typeof judgeTool>, after?: MainTool[]]>([
  [[], LOCATION, "open", [LOCATION]],
  [[IMAGE], VIDEO, "open", [VIDEO, IMAGE]],
  [[IMAGE], LOCATION, "open", [LOCATION, IMAGE]],
  [[WEB], IMAGE, "open", [WEB, IMAGE]],
  [[IMAGE, WEB], IMAGE, "open", [IMAGE, WEB]],
  [[WEB, IMAGE], WEB, { replaces: WEB }, [IMAGE, WEB]],
  [[VIDEO], LOCATION, { replaces: VIDEO }, [LOCATION]],
  [[LOCATION, WEB], VIDEO, { replaces: LOCATION }, [WEB, VIDEO]],
  [[IMAGE, WEB], VIDEO, "limit"],
  [[IMAGE, WEB], LOCATION, "limit"],
  [[VIDEO, WEB], IMAGE, "limit"],
  [[VIDEO, IMAGE], WEB, "limit"],
])("holding %j, tool %j gives %j", (held, tool, verdict, after) => {
  const items = held.map(item);
  expect(judgeTool(items, tool)).toEqual(verdict);
  if (after) expect(placeItem(items, item(tool)).map(({ type }) => type)).toEqual(after);
});

it("new pictures join the end of the gallery", () => {
  expect(placeItem([item(IMAGE)], { type: IMAGE, value: ["b", "c"] })).toEqual([
    { type: IMAGE, value: ["a", "b", "c"] },
  ]);
});
