import { createObservable } from "./listeners";

/** Something that a member is asked for, and that shows until they have answered. */
export interface MemberRequest {
  /** The key of the screen that it was made on. Absent for what concerns the whole app. */
  screen?: string;
  /** Answers in the member's stead. */
  cancel(): void;
}

/** The open requests of one kind, at most one for each screen. */
export function createMemberRequests<Request extends MemberRequest>() {
  const open = createObservable<readonly Request[]>([]);
  return {
    get: open.get,
    subscribe: open.subscribe,

    /** Takes the place of one that is still open on the same screen. */
    add(request: Request): void {
      const replaced = open.get().find(({ screen }) => screen === request.screen);
      open.set([...open.get().filter((one) => one !== replaced), request]);
      replaced?.cancel();
    },

    /** False for one that has ended before: a busy phone hands over two taps at once. */
    end(request: Request): boolean {
      const others = open.get().filter((one) => one !== request);
      const wasOpen = others.length < open.get().length;
      if (wasOpen) open.set(others);
      return wasOpen;
    },
  };
}
