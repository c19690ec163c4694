import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { storeAsyncStorageData } from "@/core/storage";
import { emailOf, type UserProfileInfo } from "./UserProfileInfo";

/**
 * Stores an answer as the signed-in member's profile, and gives that profile. An answer that names no member,
 * or a single changed field, only amends the present one: without the address, the app could not tell whose
 * chats and posts are its own.
 */
export async function storeNewerProfile(answer: UserProfileInfo | undefined): Promise<UserProfileInfo> {
  const present = AppSession.getInstance().userInfo;
  const { customerAddress, customerAddressBean } = present ?? {};
  const profile =
    answer && emailOf(answer) ? answer : { ...present, ...answer, customerAddress, customerAddressBean };
  await storeAsyncStorageData(Constant.ZR_USER_PROFILE_INFO, profile);
  return profile;
}
