/**
 * The style of a field of several lines that grows from its `minHeight` to its `maxHeight`, as a phone's
 * does by itself. Don't set its height from `onContentSizeChange`: iOS reports none while that is fixed.
 */
export const growsWithText: object = {};
