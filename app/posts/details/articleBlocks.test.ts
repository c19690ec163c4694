/*
 * Checks that a normal article passes through unchanged and that a very long one loses no text
 * while its blocks stay few.
 */
import { expect, it } from "vitest";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { articleBlocks } from "./articleBlocks";

const text = (value: string): PostContentItem => ({ type: viewType.TEXT, value });
const picture: PostContentItem = { type: viewType.IMAGE, value: ["a.jpg"] };

it("draws an article as it is, and every text of an endless one with few renderers", () => {
  const article = [text("one"), text("two"), picture, text("three")];
  expect(articleBlocks(article)).toEqual(article);

  const words = Array.from({ length: 5_000 }, (_, index) => `word ${index}`);
  const blocks = articleBlocks(
    words.flatMap((word, index) => (index % 10 ? text(word) : [picture, text(word)])),
  );
  // The count comes to 145: 50 pictures, the first 50 texts, and 45 joined runs behind pictures 6
  // to 50.
  expect(blocks.length).toBeLessThan(200);
  const drawn = blocks.map(({ type, value }) => (type === viewType.TEXT ? value : []));
  expect(drawn.flat().join("\n")).toBe(words.join("\n"));
});
