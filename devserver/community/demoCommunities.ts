/** The ids of the demo communities that tests name. The notes describe Amira's standing. */
export const COMMUNITY = {
  /** The standard theme's community. She cannot leave it, and only its admins post. */
  zarnel: 1,
  /** She owns it and Ben administers it. It has a theme, a chatbot, banners and a pinned post. */
  lakeside: 2,
  /** Below `lakeside`: private, hers, with join requests and posts that wait for approval. */
  garden: 3,
  /** Below `garden`, at the deepest level. */
  seedSwap: 4,
  /** Ben owns it and she administers it. */
  runners: 5,
  /** Private; she follows it. */
  bookClub: 6,
  /** Private, with onboarding by e-mail. */
  university: 7,
  /** She follows it. No likes, comments or sharing. */
  notices: 8,
  /** She follows it. Followers' posts wait for approval. */
  kopiTrail: 9,
  /** Public; she doesn't follow it. */
  photoWalks: 10,
  /** Private ones, by her join state: "Y", "P", "R", "PX" and "RX". */
  notRequested: 11,
  pending: 12,
  rejected: 13,
  pendingForGood: 14,
  rejectedForGood: 15,
  /** Cannot be followed. */
  closed: 16,
  /** Farid's new community, which waits for a super user's verdict. */
  awaitingReview: 17,
} as const;

export const CATEGORY = {
  neighbourhood: 1,
  sports: 2,
  food: 3,
  outdoors: 4,
  arts: 5,
  learning: 6,
  family: 7,
  volunteering: 8,
  music: 9,
  business: 10,
} as const;

export const LAKESIDE_BOT_ID = "1";

export const communityUuid = (cmntId: number) =>
  `c0000000-0000-4000-8000-${String(cmntId).padStart(12, "0")}`;
