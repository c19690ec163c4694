/** The input is never left empty: erasing this blank is how every keyboard can take back the last tag. */
export const FRESH_TEXT = " ";

/** What the tags and the input become once the input holds `text`. A comma ends a tag. */
export function typeIntoTags(tags: readonly string[], text: string) {
  if (text === "") return { tags: tags.slice(0, -1), text: FRESH_TEXT };
  // What made no tag is still there when the next one is typed behind it.
  const typed = text.split(",").map((tag) => tag.trim());
  const made = new Set(typed.filter((tag) => tag !== "" && !tags.includes(tag)));
  return text.endsWith(",") && made.size > 0
    ? { tags: [...tags, ...made], text: FRESH_TEXT }
    : { tags, text };
}

/** The same for a member who leaves the input without a comma. */
export function endTag(tags: readonly string[], text: string) {
  const ended = typeIntoTags(tags, `${text},`);
  return ended.tags === tags ? { tags, text } : ended;
}
