import type { Contacts } from "./contacts.types";
import { permissions } from "./permissions";
import { phone } from "./standIn/phone.web";

export const contacts: Contacts = {
  getAll: async () => ((await permissions.check("contacts")) === "granted" ? phone.contacts.get() : []),
  async add({ givenName, familyName, phoneNumbers, emailAddresses = [] }) {
    if ((await permissions.check("contactsWrite")) !== "granted")
      throw new Error("No access to the contacts");
    // Labels are dropped. The filter keeps a missing family name from leaving a space at the end,
    // so "Ana" alone stays "Ana".
    const added = {
      name: [givenName, familyName].filter(Boolean).join(" "),
      phoneNumbers: phoneNumbers.map(({ number }) => number),
      emails: emailAddresses.map(({ email }) => email),
    };
    phone.contacts.set([...phone.contacts.get(), added]);
  },
};
