import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";

declare module "@/core/eventBus" {
  interface AppEvents {
    /** The member has published or deleted a post. A new one has no id yet. */
    POST_CHANGED: { postId?: number };
  }
}

/** Has the home feed, and any screen that shows the post, load again at the next look. */
export function notePostChange(postId?: number): void {
  AppSession.getInstance().setRefreshLandingInfo(true);
  eventBus.emit("POST_CHANGED", { postId });
}
