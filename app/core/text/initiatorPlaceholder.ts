import { handlers } from "@/core/handlers";

/** The text between the first start marker and the next end marker, or "". */
function getTextBetweenCharacter(text: string, startMarker: string, endMarker: string): string {
  const start = text.indexOf(startMarker);
  const end = text.indexOf(endMarker, start + startMarker.length);
  return start < 0 || end < 0 ? "" : text.slice(start + startMarker.length, end);
}

/** "%Initiator%", "%Initiator-<contact id>%" or a lone "%". */
function findPlaceholder(text: string): string | undefined {
  return (text.includes("%Initiator") ? /%[^%]*%/ : /%/).exec(text)?.[0];
}

/** Puts the name in place of the placeholder with which system texts say who did something. */
export function fillInitiator(text: string, name: string): string {
  const placeholder = findPlaceholder(text);
  // A function, so that a "$" in the name is no replacement pattern.
  return placeholder ? text.replace(placeholder, () => name) : text;
}

/** `fillInitiator` with the contact's display name, unless the given name is to be used. */
export async function replaceInitiatorMessage(
  text: string,
  name: string,
  contactId?: string,
  useGivenName = false,
): Promise<string> {
  const id = getTextBetweenCharacter(findPlaceholder(text) ?? "", "%Initiator-", "%") || contactId;
  const displayName = useGivenName || !id ? name : await handlers.getContactDisplayNameFromList?.(id, name);
  return fillInitiator(text, displayName || name);
}
