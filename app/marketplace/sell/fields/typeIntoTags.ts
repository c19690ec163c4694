/** The input is never left empty: erasing this blank is how every keyboard can take back the last tag. */
export const FRESH_TEXT = " ";

/** What the tags and the input become once the input holds `text`. A comma ends a tag. */
export function typeIntoTags(tags: readonly string[], text: string) {
  if (text === "") return { tags: tags.slice(0, -1), text: FRESH_TEXT };
  // A comma that made no tag is still there when the next one comes.
  const tag = text.replace(/[\s,]+$/, "").trim();
  const makesTag = text.endsWith(",") && tag !== "" && !tags.includes(tag);
  return makesTag ? { tags: [...tags, tag], text: FRESH_TEXT } : { tags, text };
}

/** The same for a member who leaves the input without a comma. */
export function endTag(tags: readonly string[], text: string) {
  const ended = typeIntoTags(tags, `${text},`);
  return ended.tags === tags ? { tags, text } : ended;
}
