import { expect, it } from "vitest";
import { dateLine } from "./dateLine";

// Neither "then" nor "later" is a real date, so the expected lines count on such text coming
// through the time conversion unchanged.
it.each([
  [" ", ["Lakeside"], "Posted on then"],
  ["later", [], "Edited on later"],
  [undefined, ["Lakeside", "Garden"], "Posted under Lakeside then"],
])("modified %j in %j reads %j", (modifyDate, path, line) => {
  const community = { breadcrumbList: path.map((name) => ({ name })) };
  expect(dateLine({ postDate: "then", modifyDate }, community)).toBe(line);
});
