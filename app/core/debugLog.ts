import { AppSession } from "./AppSession";
import { createRollingLog } from "./files/rollingLog";
import { parseJSON } from "./json";
import { getUserProfileConfigListValueWith } from "./user/currentUser";

const log = createRollingLog({ folder: "/Log", maxFiles: 5, maxFileBytes: 1024 * 1024 });

// Anything that holds a message's text, a token or a session. A ticker holds a whole payload.
const SECRET_FIELD = /^(msg|body|message|ticker|hash|sessionId)$|token|password/i;

/** Resolves when the log is ready. Lines written earlier wait for that by themselves. */
export const setupFileLogger = log.ready;

/** Writes the line whether or not the member's debug switch is on. */
function fileLog(text: string): void {
  log.append(`${new Date().toISOString()} DEBUG ${text}\n`);
}

/** The app's one trace, on only for members with "debug_mode". Never give it a secret or a chat text. */
export function writeLog(text: string): void {
  if (AppSession.getInstance().enableDebugLog) fileLog(text);
}

export function getDebugModeStatus(): void {
  AppSession.getInstance().setEnableDebugLog(getUserProfileConfigListValueWith("debug_mode") === "Y");
}

/** A payload or packet as JSON text without its secrets, also where it holds more JSON as text. */
export function withoutSecrets(value: unknown): string {
  return JSON.stringify(value, (field, inner: unknown) => {
    if (SECRET_FIELD.test(field)) return undefined;
    return typeof inner === "string" && /^\s*[{[]/.test(inner) ? parseJSON(inner) : inner;
  });
}

/** Only the error's message: an HTTP error also holds the request, session id and all. */
export function logFailure(what: string, error: unknown): void {
  writeLog(`${what} failed: ${error instanceof Error ? error.message : withoutSecrets(error)}`);
}

/** Starts a task now without waiting for it. Its failure is logged and stops nothing else. */
export function inBackground(what: string, task: (() => unknown) | undefined): void {
  new Promise((resolve) => resolve(task?.())).catch((error) => logFailure(what, error));
}
