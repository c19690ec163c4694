/**
 * The nearest whole number in a range. What a page, a push or a server names goes through it on the way to native
 * code: Swift ends the app over a number that its `Int` can't hold.
 */
export const wholeWithin = (value: number, least: number, most: number): number =>
  Math.round(Math.min(Math.max(value || 0, least), most));
