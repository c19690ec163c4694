export type GoogleSignInResult =
  /** `idToken` is "" when Google gives none. */
  | { status: "signedIn"; idToken: string }
  | { status: "cancelled" | "inProgress" | "unavailable" }
  | { status: "failed"; message: string };

export interface GoogleSignIn {
  /** Always shows the account chooser, and never rejects. */
  signIn(webClientId: string): Promise<GoogleSignInResult>;
}
