import { html } from "hono/html";
import { GOOGLE_ACCOUNTS, googleIdToken } from "../members/googleAccounts";

/** Framed by the browser build in place of Google's own dialog. No token means cancelled. */
export const googleChooser = () => html`<!doctype html>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>Choose an account</title>
  <style>
    body { margin: 0; padding: 72px 24px; font: 15px/1.4 system-ui; color: #2b2d42; }
    h1 { margin: 0; font-size: 24px; }
    p, small { color: #6b6f80; }
    button { display: block; width: 100%; margin-top: 12px; padding: 14px 16px; font: inherit; text-align: left;
      color: inherit; background: none; border: 1px solid #dcdee6; border-radius: 14px; cursor: pointer; }
    button:hover { background: #f6f7fa; }
    button:last-of-type { text-align: center; border: 0; }
  </style>
  <h1>Choose an account</h1>
  <p>The development server stands in for Google here.</p>
  ${GOOGLE_ACCOUNTS.map(
    ({ email, name, note }) =>
      html`<button value="${googleIdToken(email)}" aria-label="${email}"><b>${name}</b><br>${email}<br><small>${note}</small></button>`,
  )}
  <button>Cancel</button>
  <script>
    for (const button of document.querySelectorAll("button")) {
      button.onclick = () => parent.postMessage({ zarnel: "google", idToken: button.value }, "*");
    }
  </script>`;
