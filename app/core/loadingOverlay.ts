import { setIsLoading } from "@/store/actions/overlays";
import { AppSession } from "./AppSession";

/** Keeps the loading overlay up while the task runs, however it ends. */
export async function withLoadingOverlay<Result>(task: () => Promise<Result>): Promise<Result> {
  const session = AppSession.getInstance();
  session.dispatch(setIsLoading(true));
  try {
    return await task();
  } finally {
    session.dispatch(setIsLoading(false));
  }
}
