import { setIsLoading } from "@/store/actions/overlays";
import { AppSession } from "./AppSession";

// Tasks can overlap, and the first to end must not take the overlay from the others. A task that outlives its
// session has none to end.
const running = new Map<unknown, number>();

/**
 * Keeps the loading overlay up while the task runs, however it ends. The task can show a text on it, such as "40 %",
 * which says nothing any more once the task or its session is over.
 */
export async function withLoadingOverlay<Result>(
  task: (showProgress: (text: string) => void) => Promise<Result>,
): Promise<Result> {
  const session = AppSession.getInstance();
  const { identity } = session;
  let isRunning = true;
  running.set(identity, (running.get(identity) ?? 0) + 1);
  session.dispatch(setIsLoading(true));
  try {
    return await task((text) => {
      if (isRunning && session.identity === identity) session.dispatch(setIsLoading(true, text));
    });
  } finally {
    isRunning = false;
    const others = (running.get(identity) ?? 1) - 1;
    if (others > 0) running.set(identity, others);
    else {
      running.delete(identity);
      if (session.identity === identity) session.dispatch(setIsLoading(false));
    }
  }
}
