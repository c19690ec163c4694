import { handlers } from "@/core/handlers";

/** The text between the first start marker and the next end marker, or "". */
function getTextBetweenCharacter(text: string, startMarker: string, endMarker: string): string {
  const start = text.indexOf(startMarker);
  const end = text.indexOf(endMarker, start + startMarker.length);
  return start < 0 || end < 0 ? "" : text.slice(start + startMarker.length, end);
}

/** "%Initiator%" or "%Initiator-<contact id>%", else a "%" that stands as a word: "20% off" has none. */
const findPlaceholder = (text: string) =>
  /%Initiator[^%]*%/.exec(text) ?? /(?<!\S)%(?![^\s.,:;!?'’])/.exec(text) ?? undefined;

/** Puts the name in place of the placeholder with which system texts say who did something. */
export function fillInitiator(text: string, name: string): string {
  const placeholder = findPlaceholder(text);
  if (!placeholder) return text;
  const { 0: found, index } = placeholder;
  return text.slice(0, index) + name + text.slice(index + found.length);
}

/** `fillInitiator` with the contact's display name, unless the given name is to be used. */
export async function replaceInitiatorMessage(
  text: string,
  name: string,
  contactId?: string,
  useGivenName = false,
): Promise<string> {
  const id = getTextBetweenCharacter(findPlaceholder(text)?.[0] ?? "", "%Initiator-", "%") || contactId;
  const displayName = useGivenName || !id ? name : await handlers.getContactDisplayNameFromList?.(id, name);
  return fillInitiator(text, displayName || name);
}
