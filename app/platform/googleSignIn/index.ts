/*
 * Signs in with Google's native library and turns each outcome, thrown errors included, into a
 * result with a status, so that callers need no `catch`.
 */
import { GoogleSignin, isErrorWithCode, statusCodes } from "@react-native-google-signin/google-signin";
import type { GoogleSignIn } from "./types";

export const googleSignIn: GoogleSignIn = {
  async signIn(webClientId) {
    try {
      GoogleSignin.configure({ webClientId });
      // With an earlier account still signed in, the library could take it without showing the
      // chooser.
      if (GoogleSignin.hasPreviousSignIn()) await GoogleSignin.signOut();
      await GoogleSignin.hasPlayServices();
      const answer = await GoogleSignin.signIn();
      if (answer.type === "cancelled") return { status: "cancelled" };
      return { status: "signedIn", idToken: answer.data.idToken ?? "" };
    } catch (error) {
      // Only the library's own errors carry a code to compare; others end as "failed" with their
      // message.
      const code = isErrorWithCode(error) ? error.code : undefined;
      if (code === statusCodes.IN_PROGRESS) return { status: "inProgress" };
      if (code === statusCodes.PLAY_SERVICES_NOT_AVAILABLE) return { status: "unavailable" };
      return { status: "failed", message: error instanceof Error ? error.message : String(error) };
    }
  },
};
