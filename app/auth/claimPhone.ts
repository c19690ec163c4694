import { dropTables } from "@/chat/database/chatDatabase";
import { resetChatEngine } from "@/chat/engine/signIn";
import { Constant, Database } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { removeBackupFiles } from "@/core/files/backupFolder";
import { getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { getStoredText, removeAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { files } from "@/platform/files";
import { clearPictureCache } from "@/platform/images/clearPictureCache";
import { createTurns } from "@/platform/support/turns";

// Of two sign-ins in quick succession, the later one has to end up as the owner.
const inTurn = createTurns();

const MEMBER_FOLDERS = [
  Constant.ZR_CHAT_PATH,
  Constant.ZR_CONTACT_IMAGE_PATH,
  Constant.ZR_COMMUNITY_IMAGE_PATH,
  Database.DAMAGED_FOLDER,
  "/Log",
].map(getAbsoluePathForFilePath);

async function forgetLastMember(): Promise<boolean> {
  try {
    // File by file, as the new member's own picture may be arriving.
    for (const folder of MEMBER_FOLDERS)
      for (const { path } of await files.list(folder)) await files.remove(path);
    await removeAsyncStorageData(Constant.UNANSWERED_RECALLS);
    await removeBackupFiles();
    await files.removeTemporary();
    await clearPictureCache();
    // Pushes can have brought messages since the logout. Known already, the new member's copies would not be stored.
    resetChatEngine();
    return dropTables();
  } catch (error) {
    logFailure("removing the last member's files", error);
    return false;
  }
}

/**
 * Older builds recorded no owner. The chats that they left are the last member's, whose address the
 * next sign-in replaces, so this has to come first.
 */
export function recognizeOwner(): Promise<void> {
  return inTurn(async () => {
    if (await getStoredText(Constant.CHAT_DATABASE_OWNER)) return;
    const lastMember = await getStoredText(Constant.ZR_USER_ID);
    if (lastMember) await storeAsyncStorageData(Constant.CHAT_DATABASE_OWNER, lastMember);
  });
}

/**
 * Chats and files outlive a logout, and go here when they are somebody else's. False when that fails. The new
 * owner is recorded last, so that the next sign-in finishes what the app's end has cut short.
 */
export function claimPhone(email: string): Promise<boolean> {
  return inTurn(async () => {
    // A profile that names nobody must not cost the owner their chats.
    if (!email) return false;
    const owner = await getStoredText(Constant.CHAT_DATABASE_OWNER);
    if (owner.toLowerCase() === email.toLowerCase()) return true;
    return (await forgetLastMember()) && storeAsyncStorageData(Constant.CHAT_DATABASE_OWNER, email);
  });
}
