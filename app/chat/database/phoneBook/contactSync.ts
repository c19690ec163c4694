import { chatDatabase } from "@/chat/database/chatDatabase";
import type { ContactBean } from "@/chat/database/contacts/ContactBean";
import { newAddContactIntoDBWithContactList } from "@/chat/database/contacts/contactStore";
import { announceContactSyncDone } from "@/chat/database/events";
import { AddressBookStatus, ContactIsFriend, ContactStatus } from "@/chat/database/schema/enums";
import { loggedAs } from "@/chat/database/statements";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { Constant } from "@/core/Constant";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { withoutSecrets, writeLog } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { retrieveUserAvatarLocalFilePath } from "@/core/files/localFiles";
import { handlers } from "@/core/handlers";
import { storeAsyncStorageData } from "@/core/storage";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { deleteAddressBookByPhoneNumber, updateJID } from "./addressBookStore";
import { type MatchedUser, readSyncAnswer } from "./syncAnswer";

const { SYNC_CONTACT } = SOCKET_RECEIVED_DATA_TYPE;

/** Has the chat server match the numbers with its users, who become friends. */
export async function processContactWithSocketSyncContact(numbers: string[]): Promise<void> {
  if (numbers.length === 0) {
    await storeAsyncStorageData(Constant.USER_DONE_INITIALIZE, true);
  } else {
    const answer = await syncContactViaSocket(numbers);
    writeLog("[CONTACTSYNCUTIL] syncContactViaSocket done");
    await newContinueProcessSyncContactData(answer);
  }
}

/** Waits for the answer or the refusal. A lost connection ends nothing: the request is still queued. */
export function syncContactViaSocket(numbers: string[]): Promise<SocketPacket> {
  return new Promise((resolve) => {
    const finish = (answer: SocketPacket) => {
      for (const stop of listeners) stop();
      writeLog(`[CONTACTSYNC] ON_RECEIVE_SYNC_CONTACT_RESPONSE data${withoutSecrets(answer)}`);
      resolve(answer);
    };
    const listeners = [
      eventBus.on(SOCKET_EMIT.ON_RECEIVE_SYNC_CONTACT_RESPONSE, finish),
      eventBus.on(SOCKET_EMIT.SOCKET_HIT_ERROR, (error) => {
        if (typeof error !== "string" && error.ProtocolType === SYNC_CONTACT) finish(error);
      }),
    ];
    handlers.sendObjectToSocketWithPrototype?.(SYNC_CONTACT, { MobileNumber: numbers });
  });
}

/** Applies a sync answer and, whatever becomes of it, ends the sync. */
export async function newContinueProcessSyncContactData(
  answer: unknown,
  isWebServiceForm = false,
): Promise<true> {
  const users = readSyncAnswer(answer, isWebServiceForm);
  if (users?.length === 0) writeLog("SYNC_CONTACT_PROCESSCONTACT-10");
  const succeeded = users !== undefined && (await storeMatches(users).catch(loggedAs("storeMatches", false)));
  if (!succeeded) writeLog("SYNC_CONTACT_PROCESSCONTACT-11");

  await storeAsyncStorageData(Constant.SYNC_CONTACT_SUCCESS, succeeded);
  await storeAsyncStorageData(Constant.USER_DONE_INITIALIZE, true);
  announceContactSyncDone(succeeded);
  return true;
}

async function storeMatches(users: MatchedUser[]): Promise<boolean> {
  const me = getMyEmailAddress();
  const numbered = users.filter((user) => user.number);
  await chatDatabase.transaction(async (transaction) => {
    for (const { email, number } of numbered) {
      if (email === me) await deleteAddressBookByPhoneNumber(number, transaction);
      else await updateJID(number, email, AddressBookStatus.ADDED, transaction);
    }
  });
  // An entry without an id would be a friend whom nobody can write to.
  await newAddContactIntoDBWithContactList(
    numbered.filter(({ email }) => email && email !== me).map(friendOf),
  );
  return true;
}

function friendOf({ email, number, displayName, avatar, appName }: MatchedUser): ContactBean {
  const now = getCurrentUTCDateString();
  return {
    seqId: email,
    email,
    username: displayName,
    displayName,
    phoneNo: number,
    // Only the path: the picture is fetched when the contact is first shown.
    avatar: avatar && retrieveUserAvatarLocalFilePath(email),
    originalAvatarFileName: avatar,
    appName,
    isFriend: ContactIsFriend.YES,
    status: ContactStatus.ACTIVE,
    createdDate: now,
    bioTS: now,
    createdBy: getMyEmailAddress(),
  };
}
