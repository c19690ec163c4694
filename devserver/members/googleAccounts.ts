import { DEMO } from "./demoMembers";

/** The accounts in the stand-in for Google's chooser, one for each road through the sign-in. */
export const GOOGLE_ACCOUNTS = [
  { email: DEMO.amira, name: "Amira Rahman", note: "Has signed in with Google before" },
  { email: DEMO.ben, name: "Ben Tan", note: "Has an account with a password" },
  { email: "hana@example.com", name: "Hana Yusuf", note: "New to zarnel" },
];

export const googleIdToken = (email: string) => `google-id-token:${email}`;
