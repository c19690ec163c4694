/*
 * Pins the exact text of a card's QR code, what is read back from it, and the links made from a
 * card's values. Cards go through writeVCard and back through processVCardData, while handwritten
 * lines stand for cards from other writers.
 */
import { expect, it } from "vitest";
import { contactLink } from "./contactLink";
import { processVCardData, writeVCard } from "./vCard";

const SAMPLE = { name: "A Sample", companyName: "Sample Co", position: "Engineer", mobileNo: "012 345 678" };

it("writes the thirteen lines", () => {
  expect(writeVCard({ ...SAMPLE, templateId: 2 })).toBe(
    "BEGIN:VCARD\nVERSION:3.0\nN:A Sample\nORG:Sample Co\nTITLE:Engineer\nADR: ---  --- \nTEL;WORK:\n" +
      "TEL;CELL:012 345 678\nTEL;FAX:\nEMAIL;INTERNET:\nURL:\nNOTE:Company Code: , Template ID: 2\nEND:VCARD",
  );
});

it("writes line breaks as blanks and absent values as empty", () => {
  const text = writeVCard({ name: "A\r\nURL:x\nB" });
  // Still thirteen: the break inside the name became a blank, so the "URL:x" in it starts no line
  // of its own.
  expect(text.split("\n")).toHaveLength(13);
  expect(text).toContain("\nN:A URL:x B\nORG:\n");
  expect(text).toContain("Template ID: 0\n");
});

it.each(["\n", "\r\n"])("reads back what was written, with lines that end in %j", (lineEnd) => {
  // These values hold what could confuse the reader: a template label inside the company code, a
  // semicolon, an empty address and blanks at the ends of another.
  const card = {
    ...SAMPLE,
    email: "a@example.com",
    companyRegNo: "12, Template ID: 9, B",
    phoneNo: "1",
    faxNo1: "2",
    website: "https://example.com",
    address1: "Lot 1; Jalan 2",
    address2: "",
    address3: " Ipoh ",
    templateId: 3,
  };
  const text = writeVCard({ ...card, id: 7, type: 1 }).replaceAll("\n", lineEnd);
  // The id is not part of the text, and type 1 comes back as 2, because a card that was read
  // counts as collected.
  expect(processVCardData(text)).toEqual({ ...card, type: 2 });
});

it.each([
  ["TEL;TYPE=CELL:1\nFN:Other", { mobileNo: "", name: "", companyRegNo: "", templateId: 0 }],
  ["NOTE:Met in May, 7th floor, lift", { companyRegNo: "Met in May", templateId: 7 }],
  ["N:First\nN:Second\nADR:a --- b --- c --- d", { name: "First", address3: "c" }],
])("reads the foreign lines %j", (lines, card) => {
  expect(processVCardData(`BEGIN:VCARD\n${lines}\nEND:VCARD`)).toMatchObject(card);
});

it("takes no text with anything after the card's end", () => {
  expect(processVCardData(`${writeVCard(SAMPLE)}\n`)).toBeUndefined();
});

it("lets no card add parameters to its links", () => {
  expect(contactLink("mailto", "a+b@example.com?bcc=x&body=y")).toBe(
    "mailto:a+b@example.com%3Fbcc%3Dx%26body%3Dy",
  );
  expect(contactLink("tel", "+60 12;ext=1")).toBe("tel:+60%2012%3Bext%3D1");
});
