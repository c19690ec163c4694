import { encipherAes } from "../core/ciphers";

export const QR_KEY = process.env.DEV_SERVER_QR_KEY || "development-qr-key";
export const SEPARATOR = ":*:";

/** The request type whose answer sends the member on to a page. */
export const WELCOME_TYPE = "WELCOME";

/** The parts are the place, "1" to ask for the phone's position, and the request type. */
export const encipheredCode = (kind: "E01" | "Q01", ...parts: string[]) =>
  kind + encipherAes(parts.join(SEPARATOR), QR_KEY);

/** What an organiser would put up, by caption. */
export const sampleCodes = () => ({
  "Plain attendance": "LQRMain gate",
  "Enciphered attendance": encipheredCode("E01", "Site office", "0", "CHECKIN"),
  "With the phone's position": encipheredCode("Q01", "North field", "1", "CHECKIN"),
  "Leads on to a page": encipheredCode("E01", "Visitor centre", "0", WELCOME_TYPE),
  "A business card": [
    "BEGIN:VCARD",
    "VERSION:3.0",
    "N:Mei Ling Tan",
    "ORG:Lakeside Print Works",
    "TITLE:Owner",
    "TEL;CELL:+60 12 555 0142",
    "EMAIL;INTERNET:meiling@example.com",
    "NOTE:Company Code: 88120-K, Template ID: 3",
    "END:VCARD",
  ].join("\n"),
});
