/** What a web view loads by itself. */
const PAGE = /^(?:https?|about|blob|data|javascript|file):/i;
const INTENT_FIELDS = "#Intent;";

function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return "";
  }
}

export const isAppLink = (url: string): boolean => !PAGE.test(url);

/**
 * The addresses under which the system may know a link's app, the best first. Android's own form names the scheme
 * at its end, and a page to show without the app.
 */
export function appAddresses(url: string): string[] {
  // By hand: a pattern would start over at each of the many "#Intent;" that a hostile page can send.
  const end = url.lastIndexOf(INTENT_FIELDS);
  if (!/^intent:/i.test(url) || end < 0) return [url];
  const target = url.slice("intent:".length, end);
  const fields = url.slice(end + INTENT_FIELDS.length).split(";");
  const field = (name: string) =>
    fields.find((entry) => entry.startsWith(`${name}=`))?.slice(name.length + 1) ?? "";
  const scheme = field("scheme");
  const page = decoded(field("S.browser_fallback_url"));
  return [...(scheme ? [`${scheme}:${target}`] : []), ...(/^https?:/i.test(page) ? [page] : [])];
}
