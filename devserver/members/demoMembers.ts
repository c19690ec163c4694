export const DEMO_PASSWORD = process.env.DEV_SERVER_PASSWORD || "Zarnel123";

/** The demo members by e-mail. All of them sign in with `DEMO_PASSWORD`. */
export const DEMO = {
  /** The main character: owns, administers and follows communities. */
  amira: "amira@example.com",
  /** Her neighbour and fellow administrator: the usual second member. */
  ben: "ben@example.com",
  /** A plain follower, who administers nothing. */
  chloe: "chloe@example.com",
  /** Uses a community's own theme and splash pictures. */
  dewi: "dewi@example.com",
  /** Owns most of the communities that Amira has yet to discover. */
  farid: "farid@example.com",
  /** Has just joined: follows nothing and has no picture. */
  noah: "noah@example.com",
  superUser: "grace@example.com",
  awaitingSms: "sam@example.com",
  awaitingEmail: "elena@example.com",
  /** Each meets one of the boxes that the landing forces on a member. */
  mustChangePassword: "paul@example.com",
  mustChooseName: "nadia@example.com",
  mustAcceptTerms: "theo@example.com",
  /** They get the attendance tabs and the partner assistant's tabs. */
  attendance: "aziz@example.com",
  assistant: "wendy@example.com",
} as const;
