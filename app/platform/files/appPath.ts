import { encodeUriPart } from "@/platform/support/encodeUriPart";

/**
 * App paths look the same everywhere: "/documents/…" and "/cache/…". They stay valid in the database
 * when iOS moves the app's folders at an update, and in a backup that is restored on another phone.
 */
export const DOCUMENT_DIR = "/documents";
export const CACHE_DIR = "/cache";

/** The path without ".", ".." and doubled slashes, or null when it is not inside the app's folders. */
export function normalizeAppPath(path: string): string | null {
  const plain = path.replace(/^file:\/\//, "");
  if (!plain.startsWith("/") || plain.includes("\0") || plain.includes("\\")) return null;
  const segments = plain.split("/").filter((segment) => segment !== "" && segment !== ".");
  // No path of ours needs "..", so a name from outside cannot reach a sibling folder either.
  if (segments.includes("..")) return null;
  const root = `/${segments[0]}`;
  return root === DOCUMENT_DIR || root === CACHE_DIR ? `/${segments.join("/")}` : null;
}

/** The one check that keeps every file operation inside the app's folders. */
export function containedPath(path: string): string {
  const normalized = normalizeAppPath(path);
  if (normalized === null) throw new Error(`Not a path inside the app's folders: ${path}`);
  return normalized;
}

export const parentOf = (path: string): string => path.slice(0, path.lastIndexOf("/"));

export const nameOf = (path: string): string => path.slice(path.lastIndexOf("/") + 1);

/** Makes a name from outside usable as one segment of a path. */
export function safeFileName(name: string): string {
  const cleaned = name.replace(/[/\\\p{Cc}]/gu, "_");
  return /^\.*$/.test(cleaned) ? "file" : cleaned;
}

export const encodePath = (path: string): string => path.split("/").map(encodeUriPart).join("/");
