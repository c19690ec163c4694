import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";

/** Far more of a kind than an article needs. */
const MOST = 50;

/**
 * What is drawn of an article's sections: every text, but so many media at most. Each text's markup needs a renderer,
 * so beyond that number neighbours share one.
 */
export function articleBlocks(sections: readonly PostContentItem[]): PostContentItem[] {
  const blocks: PostContentItem[] = [];
  let [texts, media] = [0, 0];
  for (const section of sections) {
    const last = blocks.at(-1);
    if (section.type !== viewType.TEXT) {
      if (++media <= MOST) blocks.push(section);
    } else if (++texts > MOST && last?.type === viewType.TEXT) {
      blocks[blocks.length - 1] = { ...last, value: `${last.value}\n${section.value}` };
    } else {
      blocks.push(section);
    }
  }
  return blocks;
}
