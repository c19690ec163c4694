import { createHash } from "node:crypto";
import type { State } from "./state";

/** A registered person. Areas merge further (optional) fields into this interface. */
export interface Member {
  id: number;
  /** The member's identity everywhere else in the state. */
  email: string;
  passwordHash: string;
  /** The display name. */
  name: string;
  /** A stored file name, or "". */
  avatar: string;
  /** The calling code, such as "+60". */
  region: string;
  mobileNumber: string;
  /** What the account waits for before it is active. */
  awaiting?: "SMS" | "EMAIL";
  isSuperUser?: boolean;
}

declare module "./state" {
  interface State {
    members: Member[];
  }
}

export function findMember(state: State, email: string): Member | undefined {
  const wanted = email.toLowerCase();
  return state.members.find((member) => member.email === wanted);
}

/** Salted with the member's id. Deliberately cheap, because every test seeds all demo members. */
export function hashPassword(memberId: number, password: string): string {
  return createHash("sha256").update(`${memberId}:${password}`).digest("hex");
}
