import type { ContactIsFriend, ContactStatus } from "@/chat/database/schema/enums";

/** A known user as the writers build one. A field left out is stored as NULL. */
export interface ContactBean {
  /** The user's e-mail. */
  seqId: string;
  username?: string;
  firstName?: string;
  lastName?: string;
  displayName?: string;
  phoneNo?: string;
  email?: string;
  location?: number;
  isFriend: ContactIsFriend;
  /** A path under the documents folder once the picture is local, before that its name on the server. */
  avatar?: string;
  bio?: string;
  bioTS?: string;
  resource?: string;
  ostype?: string;
  createdBy: string;
  createdDate: string;
  status: ContactStatus;
  desKey?: string;
  desKeyVersion?: string;
  /** The picture's name on the server, from which a missing local file is fetched. */
  originalAvatarFileName?: string;
  /** The user's other app, whose icon is shown beside the contact. */
  appName?: string;
}

/** A contact as it is read back, under the names of its columns. */
export interface ContactRow {
  seqid: string;
  username: string | null;
  firstname: string | null;
  lastname: string | null;
  displayname: string | null;
  phoneno: string | null;
  email: string | null;
  /** A text column: "1" or "0", in older files "1.0" or "0.0". */
  isfriend: string | null;
  avatar: string | null;
  createdby: string;
  createddate: string | null;
  status: ContactStatus;
  originalAvatarFileName: string | null;
  appName: string | null;
}

export interface FriendRow extends ContactRow {
  msisdn: string | null;
  jid: string | null;
  /** The phone book's name for the friend, else the display name. */
  contactName: string | null;
}
