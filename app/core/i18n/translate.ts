import { Constant } from "@/core/Constant";

/** English source text → the text to show. */
export type TranslationTable = Readonly<Record<string, string>>;

let table: TranslationTable = {};

export function installTranslationTable(chosen: TranslationTable): void {
  table = chosen;
}

/** Whole keys only: a full stop in a key is no path separator. */
function localTranslate(key: string): string | undefined {
  return Object.hasOwn(table, key) ? table[key] : undefined;
}

/**
 * The text in the member's language, or the key itself when the table lacks it (as it does most
 * server messages). "%h" becomes the product name; "%s" is the caller's to fill.
 */
export function translate(key: string | null | undefined): string {
  const source = String(key ?? "");
  return (localTranslate(source) ?? source).replace("%h", Constant.APP_TITLE);
}
