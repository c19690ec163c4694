/*
 * Reads and adds contacts through expo-contacts, turning its nullable fields into the plain
 * strings and arrays of the shared type.
 */
import { Contact, ContactField } from "expo-contacts";
import { permissions } from "@/platform/permissions";
import type { Contacts } from "./types";

const FIELDS = [ContactField.FULL_NAME, ContactField.PHONES, ContactField.EMAILS] as const;

export const contacts: Contacts = {
  async getAll() {
    if ((await permissions.check("contacts")) !== "granted") return [];
    // In `flatMap` an empty array adds nothing, so an entry whose number or address is null or
    // empty is dropped and not kept as a blank.
    return (await Contact.getAllDetails(FIELDS)).map(({ fullName, phones, emails }) => ({
      name: fullName ?? "",
      phoneNumbers: (phones ?? []).flatMap(({ number }) => number || []),
      emails: (emails ?? []).flatMap(({ address }) => address || []),
    }));
  },
  async add({ givenName, familyName, phoneNumbers, emailAddresses = [] }) {
    // expo-contacts calls the field `address`, not `email`; phone entries already have the right
    // shape.
    const emails = emailAddresses.map(({ label, email }) => ({ label, address: email }));
    await Contact.create({ givenName, familyName, phones: phoneNumbers, emails });
  },
};
