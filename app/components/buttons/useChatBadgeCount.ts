import { useCallback, useEffect, useState } from "react";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { handlers } from "@/core/handlers";

/** The number of unseen messages in all chat rooms together. */
export function useChatBadgeCount() {
  const [chatBadgeCount, setCount] = useState<number | null | undefined>(0);
  const read = useCallback(() => {
    // A failed read leaves the last count; the database has logged it.
    handlers.getTotalUnseenMessageCountForAllChat?.().then(setCount, () => {});
  }, []);
  useEffect(read, [read]);
  useAppEvent(Constant.GENERAL_EVENT_EMIT.RELOAD_CHAT_LANDING_ALL_BADGE_COUNT, read);
  return { chatBadgeCount };
}
