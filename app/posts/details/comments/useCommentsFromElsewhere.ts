import { useCallback, useRef } from "react";
import { useOnReturn } from "@/components/hooks/useOnFocus";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { useAppEvent } from "@/core/eventBus";

/** Reloads on the way back from where the member has commented too: the post's card, or a second copy of the screen. */
export function useCommentsFromElsewhere(shownId: number | undefined, reload: () => Promise<unknown>): void {
  const isDue = useRef(false);
  const isInFront = useScreenInFront();
  useAppEvent("COMMENTS_CHANGED", ({ postId }) => {
    if (postId === shownId && !isInFront) isDue.current = true;
  });
  useOnReturn(
    useCallback(() => {
      if (isDue.current) void reload();
      isDue.current = false;
    }, [reload]),
  );
}
