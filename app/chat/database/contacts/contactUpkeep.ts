import { ContactIsFriend, ContactStatus } from "@/chat/database/schema/enums";
import type { GroupTalkParticipant } from "@/chat/protocol/packet";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { downloadUserAvatar } from "./contactAvatar";
import { addContactIntoDB, changeContactStatus, checkUserContactIsExist, newContactOf } from "./contactStore";

/** A new user becomes a contact; a contact met again becomes a friend. Either way the picture is fetched. */
export async function storeUserContactIntoDrovaContactDB(
  user: GroupTalkParticipant,
  status?: ContactStatus,
): Promise<true> {
  if (!(await checkUserContactIsExist(user.Email))) {
    await addContactIntoDB(newContactOf(user, status));
  } else if (user.Email !== getMyEmailAddress()) {
    // The member is in each of their own talks, but has no place in their own friend list.
    await changeContactStatus(user.Email, ContactStatus.ACTIVE, ContactIsFriend.YES);
  }
  void downloadUserAvatar(user.Email, user.Avatar);
  return true;
}
