import { permissions } from "@/platform/permissions";
import { phone } from "@/platform/standIn/phone.web";
import type { Contacts } from "./types";

export const contacts: Contacts = {
  getAll: async () => ((await permissions.check("contacts")) === "granted" ? phone.contacts.get() : []),
  async add({ givenName, familyName, phoneNumbers, emailAddresses = [] }) {
    if ((await permissions.check("contactsWrite")) !== "granted")
      throw new Error("No access to the contacts");
    // The stored shape has one name and bare strings: given "Ana" and family "Lee" become "Ana
    // Lee", and labels are not kept.
    const added = {
      name: [givenName, familyName].filter(Boolean).join(" "),
      phoneNumbers: phoneNumbers.map(({ number }) => number),
      emails: emailAddresses.map(({ email }) => email),
    };
    phone.contacts.set([...phone.contacts.get(), added]);
  },
};
