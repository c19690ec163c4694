/*
 * Converts a business card to the vCard text of its QR code and back. Both directions rely on the
 * same keys, separator and labels, so a change in one needs the same change in the other, or
 * written cards no longer read back. A card that is read has the collected type and no id.
 */
import { type BusinessCardBean, CardType, templateIdOf } from "./BusinessCardBean";

export const VCARD_BEGIN = "BEGIN:VCARD";
const VCARD_END = "END:VCARD";
const ADDRESS_SEPARATOR = " --- ";
const CODE_LABEL = "Company Code: ";
const TEMPLATE_LABEL = "Template ID: ";

/** The text in a card's QR code. Other phones read exactly this form, so nothing is escaped or folded. */
export function writeVCard(card: Partial<BusinessCardBean>): string {
  const values = {
    N: card.name,
    ORG: card.companyName,
    TITLE: card.position,
    ADR: [card.address1, card.address2, card.address3].join(ADDRESS_SEPARATOR),
    "TEL;WORK": card.phoneNo,
    "TEL;CELL": card.mobileNo,
    "TEL;FAX": card.faxNo1,
    "EMAIL;INTERNET": card.email,
    URL: card.website,
    NOTE: `${CODE_LABEL}${card.companyRegNo ?? ""}, ${TEMPLATE_LABEL}${card.templateId ?? 0}`,
  };
  // Each value has to stay on one line, since reading splits the text at line breaks.
  const lines = Object.entries(values).map(
    ([key, value = ""]) => `${key}:${value.replace(/\r\n?|\n/g, " ")}`,
  );
  return [VCARD_BEGIN, "VERSION:3.0", ...lines, VCARD_END].join("\n");
}

function readNote(note: string) {
  // A company code may itself hold ", ".
  const at = note.lastIndexOf(`, ${TEMPLATE_LABEL}`);
  // "Company Code: 12, B, Template ID: 3" is cut at the last label into code "12, B" and template
  // "3"; the + 2 skips the comma and blank. A note without that label gives its first two parts.
  const [code = "", template = ""] = at < 0 ? note.split(", ") : [note.slice(0, at), note.slice(at + 2)];
  return {
    companyRegNo: code.replace(CODE_LABEL, ""),
    templateId: templateIdOf(template.replace(TEMPLATE_LABEL, "")),
  };
}

/** The collected card in a scanned text, or nothing when the text is no whole vCard. */
export function processVCardData(text: string): BusinessCardBean | undefined {
  // Both ends must match exactly, so even a line break after the end makes the text no card.
  if (!text.startsWith(VCARD_BEGIN) || !text.endsWith(VCARD_END)) return undefined;
  const lines = text.split(/\r?\n/);
  // The colon is part of the match, so "N" does not find the NOTE line. The first matching line
  // counts.
  const read = (key: string) => lines.find((line) => line.startsWith(`${key}:`))?.slice(key.length + 1) ?? "";
  const [address1 = "", address2 = "", address3 = ""] = read("ADR").split(ADDRESS_SEPARATOR);
  return {
    name: read("N"),
    companyName: read("ORG"),
    position: read("TITLE"),
    address1,
    address2,
    address3,
    phoneNo: read("TEL;WORK"),
    mobileNo: read("TEL;CELL"),
    faxNo1: read("TEL;FAX"),
    email: read("EMAIL;INTERNET"),
    website: read("URL"),
    ...readNote(read("NOTE")),
    type: CardType.COLLECTED,
  };
}
