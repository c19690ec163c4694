/** A browser's text area keeps its size unless it is told otherwise. */
export const growsWithText: object = { fieldSizing: "content" };
