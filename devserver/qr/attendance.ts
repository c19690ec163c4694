/*
 * Serves a page of sample QR codes, a welcome page and the endpoint that records attendance. A
 * scan is noted in the journal, may be answered by an injected fault, and then has to pass the
 * token check and the record check before it is added to the state. The answer is a short text,
 * which for the welcome type holds the address of the welcome page.
 */
import { html } from "hono/html";
import { toDataURL } from "qrcode";
import type { Routes } from "../core/area";
import { decipherAes } from "../core/ciphers";
import { requestTokensOf, unweaveToken } from "../core/requestTokens";
import type { Server } from "../core/Server";
import { QR_KEY, SEPARATOR, sampleCodes, WELCOME_TYPE } from "./sampleCodes";

declare module "../core/state" {
  interface State {
    /** Every record that was accepted, deciphered. A repeat is kept too, so that it shows. */
    attendance: { email: string; type: string; record: string }[];
  }
}

const WELCOME_PATH = "/attendance/welcome";

const page = (title: string, body: unknown) => html`<!doctype html>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>${title}</title>
  <body style="margin: 32px; font: 16px/1.5 system-ui, sans-serif; text-align: center"><h1>${title}</h1>${body}`;

async function codesPage() {
  // The link carries a larger image, at scale 8, than the one shown. The callbacks are
  // asynchronous, so this gives promises, which Promise.all gathers in their original order.
  const figures = Object.entries(sampleCodes()).map(
    async ([caption, text]) => html`<figure style="display: inline-block">
      <a download="${caption}.png" href="${await toDataURL(text, { scale: 8 })}"><img width="240" alt="" src="${await toDataURL(text)}"></a>
      <figcaption>${caption}</figcaption>
    </figure>`,
  );
  const hint = html`<p>Click a code to save it, then choose "Scan From Gallery" in the app.
    The menu's "Scan QR" opens only for aziz@example.com; anyone can scan a business card from the card holder.</p>`;
  return page("QR codes to scan", [hint, ...(await Promise.all(figures))]);
}

export function addAttendanceRoutes(routes: Routes, server: Server) {
  routes.get("/dev/codes", (context) => context.html(codesPage()));
  routes.get(WELCOME_PATH, (context) => context.html(page("Welcome", "Collect your badge at the desk.")));

  routes.get("/QR", async (context) => {
    const { type = "", uid = "", token = "", data = "" } = context.req.query();
    // Noted before the checks, so refused scans show in the journal as well. The token is left
    // out.
    server.journal.noteRequest({ name: "QR", body: { type, uid, data } });
    const injected = await server.faults.intercept("QR", context);
    if (injected) return injected;

    // A queued call brings an old token, which holds for as long as its session does.
    if (!requestTokensOf(server.state, uid, unweaveToken(token).date).includes(token))
      return context.text("The token is not this member's.", 401);
    // An LQR record arrives as plain text, other types enciphered. If deciphering gives no text,
    // the next check answers 400.
    const record = type === "LQR" ? data : decipherAes(data, QR_KEY);
    if (!record?.includes(SEPARATOR)) return context.text("The record cannot be read.", 400);

    server.state.attendance.push({ email: uid, type, record });
    if (type === WELCOME_TYPE) return context.text(`ROT${SEPARATOR}${server.origin}${WELCOME_PATH}`);
    const parts = record.split(SEPARATOR);
    // The separator check above ensures at least two parts. A first part of LQRHall is shown as
    // Hall, with the last part on the line below.
    return context.text(`Attendance recorded: ${parts[0]?.replace(/^LQR/, "")}\n${parts.at(-1)}`);
  });
}
