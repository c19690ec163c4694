import type { ReactNode } from "react";
import { AppSession } from "@/core/AppSession";
import { setCustomViews } from "@/store/actions/overlays";

/**
 * Shows a dialog in the app-wide slot. The function returned closes it, and never another that a member has opened
 * since, so a late answer may call it.
 */
export function showDialog(dialog: ReactNode): () => void {
  const session = AppSession.getInstance();
  session.dispatch(setCustomViews(true, dialog));
  return () => session.dispatch(setCustomViews(false, dialog));
}
