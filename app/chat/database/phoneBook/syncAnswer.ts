import { listOf } from "@/chat/protocol/packet";
import { asText, isRecord } from "@/core/json";
import { convertJIDtoValidEmail } from "@/core/text/chatIdentifier";

export interface MatchedUser {
  email: string;
  number: string;
  displayName: string;
  avatar: string;
  appName: string;
}

const SOCKET_FORM = {
  status: "Status",
  list: "ContactList",
  jid: "JID",
  number: "MobileNumber",
  displayName: "DisplayName",
  avatar: "Avatar",
  appName: "AppName",
};

const WEB_SERVICE_FORM: typeof SOCKET_FORM = {
  status: "responseCode",
  list: "contactList",
  jid: "jid",
  number: "mobileNumber",
  displayName: "displayName",
  avatar: "avatar",
  appName: "appName",
};

/** The users of an accepted answer; nothing for a refusal. */
export function readSyncAnswer(answer: unknown, isWebServiceForm: boolean): MatchedUser[] | undefined {
  const form = isWebServiceForm ? WEB_SERVICE_FORM : SOCKET_FORM;
  if (!isRecord(answer) || answer[form.status] !== 1) return undefined;
  const users = listOf(answer[form.list], (entry) => ({
    email: convertJIDtoValidEmail(asText(entry[form.jid])),
    number: asText(entry[form.number]),
    displayName: asText(entry[form.displayName]),
    avatar: asText(entry[form.avatar]),
    appName: asText(entry[form.appName]),
  }));
  return users ?? [];
}
