import type { WebViewHandle } from "@/platform/WebView/types";
import type { BackSteps } from "@/webapps/host/BackSteps";
import type { PageAuthorisation } from "@/webapps/host/PageAuthorisation";
import type { PageScanner } from "@/webapps/host/PageScanner";
import type { WebAppHost } from "@/webapps/host/WebAppHost";
import type { WebAppInterface } from "./commandIds";

export interface CommandCall {
  /** The page's whole JSON message, with its two fields; empty for a bare id. */
  message: Record<string, unknown>;
  type: string;
  data: unknown;
  host: WebAppHost;
  view(): WebViewHandle | null;
  authorisation: PageAuthorisation;
  back: BackSteps;
  scanner: PageScanner;
  /** Answers with the command's id and the value, both as texts. */
  answer(value: string | number): void;
  /** Answers with the id as a number and the value as it is. */
  answerRaw(value: object | string): void;
}

export type Command = (call: CommandCall) => unknown;

type Commands = Partial<Record<keyof typeof WebAppInterface, Command>>;

/** A command is taken in one form only: as its bare id, or as JSON `{ id, type, data }`. */
export interface CommandFamily {
  bare?: Commands;
  json?: Commands;
}

type Value = string | number | boolean | null | undefined;

/** A command that answers one value: yes and no as "1" and "0", a missing one as "". */
export const answers =
  (read: (call: CommandCall) => Value | Promise<Value>): Command =>
  async (call) => {
    const value = await read(call);
    call.answer(typeof value === "boolean" ? Number(value) : (value ?? ""));
  };
