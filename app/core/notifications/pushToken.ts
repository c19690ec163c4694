import { handlers } from "@/core/handlers";

export async function refreshPushToken(): Promise<void> {
  await handlers.firebaseCheckFCMPermission?.();
}
