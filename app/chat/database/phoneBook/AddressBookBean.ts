import type { AddressBookStatus } from "@/chat/database/schema/enums";

/** A person of the phone book. */
export interface AddressBookBean {
  /** The one number of a person without `msisdnArr`. */
  msisdn?: string;
  msisdnArr?: string[];
  name: string;
  emailArr?: string[];
  imageString: string;
  /** The e-mail of the user whom the server matched with the number, or "". */
  jid: string;
  status: AddressBookStatus;
}

/** One stored number. */
export interface AddressBookRow {
  msisdn: string;
  name: string;
  image: string;
  jid: string;
  status: AddressBookStatus;
}
