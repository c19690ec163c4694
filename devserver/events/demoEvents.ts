/** Unless said otherwise, they are Amira's, in Lakeside Neighbours, which has more than a page of them. */
export const EVENT = {
  /** The soonest: three photos, and more than a page of comments, likers and attendees. Amira is going. */
  picnic: 1,
  /** Only a link, so it opens as its web page. */
  lanterns: 2,
  /** Ben's, in Sunrise Runners. */
  funRun: 3,
  /** For members only. No picture, RSVP or comments. */
  meeting: 4,
  /** Over, and so the last in its lists. */
  cleanUp: 5,
} as const;
