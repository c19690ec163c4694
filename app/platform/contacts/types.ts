export interface PhoneContact {
  name: string;
  /** As the member typed them. */
  phoneNumbers: string[];
  emails: string[];
}

export interface NewContact {
  givenName: string;
  familyName?: string;
  phoneNumbers: { label: string; number: string }[];
  emailAddresses?: { label: string; email: string }[];
}

/** The phone's address book. Neither call asks for its permission. */
export interface Contacts {
  /** Nobody, without the permission. */
  getAll(): Promise<PhoneContact[]>;
  /** Rejects without the permission. */
  add(contact: NewContact): Promise<void>;
}
