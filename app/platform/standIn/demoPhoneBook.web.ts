import type { PhoneContact } from "@/platform/contacts.types";

const person = (name: string, number: string): PhoneContact => ({ name, phoneNumbers: [number], emails: [] });

/** The development server's demo members, and one person who has not joined. */
export const DEMO_PHONE_BOOK = [person("Pak Wayan", "+62 811 5550 199")];
