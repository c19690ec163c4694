/*
 * Signs in through an account chooser framed over the whole page, unless `phone` already holds an
 * answer. `signIn` lets one attempt run at a time, and `chooseAccount` waits for the frame's
 * message and removes the frame.
 */
import { devServerOrigin } from "@/platform/devServerOrigin";
import { phone } from "@/platform/standIn/phone.web";
import type { GoogleSignIn, GoogleSignInResult } from "./types";

/**
 * True from the start of an attempt until its answer; a second call meanwhile gets "inProgress".
 */
let choosing = false;

/** Frames the development server's account chooser, which posts `{ zarnel: "google", idToken }` back. */
function chooseAccount(clientId: string): Promise<GoogleSignInResult> {
  const frame = document.createElement("iframe");
  frame.title = "Choose a Google account";
  frame.src = `${devServerOrigin}/dev/google?clientId=${encodeURIComponent(clientId)}`;
  frame.style.cssText =
    "position:fixed;inset:0;z-index:10000;width:100%;height:100%;border:0;background:#fff";
  document.body.append(frame);

  return new Promise((resolve) => {
    window.addEventListener("message", function onAnswer({ source, data }) {
      // Other windows and scripts post messages here too, so the listener stays until the right
      // one comes.
      if (source !== frame.contentWindow || data?.zarnel !== "google") return;
      window.removeEventListener("message", onAnswer);
      frame.remove();
      // An error wins over a token, and an answer with neither means that the user cancelled.
      if (data.error) resolve({ status: "failed", message: String(data.error) });
      else
        resolve(
          data.idToken ? { status: "signedIn", idToken: String(data.idToken) } : { status: "cancelled" },
        );
    });
  });
}

export const googleSignIn: GoogleSignIn = {
  async signIn(webClientId) {
    if (choosing) return { status: "inProgress" };
    if (!phone.services.get().google) return { status: "unavailable" };
    choosing = true;
    const result = phone.googleAnswer.get() ?? (await chooseAccount(webClientId));
    choosing = false;
    return result;
  },
};
