// The codes and links that a real server would send. They land in the outbox.
import { randomInt, randomUUID } from "node:crypto";
import type { Call } from "../core/area";
import type { State } from "../core/state";
import type { MobileNumber } from "../members/mobileNumbers";

export interface MailedLink {
  token: string;
  /** The account that it acts on. */
  email: string;
  purpose: "activate" | "resetPassword" | "onboard";
  cmntId?: number;
}

interface TextedCode extends MobileNumber {
  email: string;
  purpose: "activate" | "proveNumber";
  code: string;
}

declare module "../core/state" {
  interface State {
    mailedLinks: MailedLink[];
    /** An account has one valid code at a time. */
    textedCodes: TextedCode[];
  }
}

export function mailLink({ server, state }: Call, to: string, text: string, link: Omit<MailedLink, "token">) {
  const token = randomUUID();
  state.mailedLinks.push({ ...link, token });
  state.outbox.push({ channel: "email", to, text, link: `${server.origin}/mail/${token}` });
}

export function textCode(
  state: State,
  email: string,
  purpose: TextedCode["purpose"],
  { region, mobileNumber }: MobileNumber,
) {
  const code = String(randomInt(100_000, 1_000_000));
  state.textedCodes = [
    ...state.textedCodes.filter((sent) => sent.email !== email),
    { email, purpose, region, mobileNumber, code },
  ];
  state.outbox.push({
    channel: "sms",
    to: region + mobileNumber,
    text: `Your zarnel code is ${code}.`,
    code,
  });
}

/** Whether this is the code that was sent. A right code is used up. */
export function redeemCode(state: State, wanted: TextedCode): boolean {
  const fields = ["email", "purpose", "region", "mobileNumber", "code"] as const;
  const sent = state.textedCodes.find((candidate) =>
    fields.every((field) => candidate[field] === wanted[field]),
  );
  state.textedCodes = state.textedCodes.filter((candidate) => candidate !== sent);
  return sent !== undefined;
}
