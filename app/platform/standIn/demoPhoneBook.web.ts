import type { PhoneContact } from "@/platform/contacts/types";

const person = (name: string, ...phoneNumbers: string[]): PhoneContact => ({
  name,
  phoneNumbers,
  emails: [],
});

/** Five of the development server's demo members, and one person who has not joined. */
export const DEMO_PHONE_BOOK = [
  person("Amira Rahman", "+60 12 345 0001"),
  person("Ben Tan", "+60 12 345 0002"),
  person("Chloe Lim", "+60 12 345 0003"),
  person("Dewi Lestari", "+60 12 345 0004", "012 345 0004"),
  person("Farid Ismail", "+60 12 345 0005"),
  person("Wayan the plumber", "+60 19 555 0199"),
];
