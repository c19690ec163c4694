/** The ids of the demo posts that tests name: one of each stored form and status. */
export const POST = {
  /** Ben's: three pictures in both forms, with comments. First in Amira's feed. */
  photos: 1,
  plain: 2,
  /** Amira's: JSON sections, and three pages of comments. */
  article: 3,
  locationWithPlace: 4,
  linkWithCaption: 5,
  long: 6,
  markupGallery: 7,
  video: 8,
  /** In the community without likes and comments. */
  notice: 9,
  linkPreview: 10,
  /** Amira's: pinned in Lakeside Neighbours, and edited. */
  pinned: 11,
  bareList: 12,
  markupLocation: 13,
  oldVideo: 14,
  markupArticle: 15,
  jsonVideo: 16,
  jsonLink: 17,
  /** Chloe's, waiting in Amira's garden. */
  pending: 18,
  /** Chloe's, turned down there. */
  rejected: 19,
  /** Amira's own, by status. */
  myPending: 20,
  myRejected: 21,
  draft: 22,
  /** In a private community that Amira is not in. */
  private: 23,
  /** Two media in one post. */
  photosAndVideo: 41,
  videoAndLink: 42,
  photoAndLocation: 43,
} as const;

export const postUuid = (postId: number) => `b0000000-0000-4000-8000-${String(postId).padStart(12, "0")}`;
