/*
 * Opens a session directly through the server's control and writes the session id, profile and
 * logged-in flag to storage, so that an app started afterwards finds a member signed in.
 */
import { Constant } from "@/core/Constant";
import { storeAsyncStorageData } from "@/core/storage";
import { callZRGetUserProfile } from "@/core/webService/commonCalls";
import type { DevServer } from "../devserver/startDevServer";

/** Leaves session and storage as a finished sign-in does, and gives the profile. */
export async function storeSignIn(server: DevServer, email: string) {
  const sessionId = await server.control.openSession(email);
  // Passes the session id explicitly, as storage does not hold it yet.
  const { data: profile } = await callZRGetUserProfile(undefined, sessionId);
  await storeAsyncStorageData(Constant.ZR_SESSION_ID, sessionId);
  await storeAsyncStorageData(Constant.ZR_USER_PROFILE_INFO, profile);
  await storeAsyncStorageData(Constant.LOGGED_IN, true);
  return profile;
}
