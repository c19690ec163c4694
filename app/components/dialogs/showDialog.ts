import type { ReactNode } from "react";
import { AppSession } from "@/core/AppSession";
import { NavigationService } from "@/navigation/NavigationService";
import { setCustomViews } from "@/store/actions/overlays";

/**
 * Shows a dialog on the screen in front. The function returned closes it, and never another that a member has opened
 * since, so a late answer may call it.
 */
export function showDialog(dialog: ReactNode): () => void {
  const session = AppSession.getInstance();
  session.dispatch(setCustomViews(true, dialog, NavigationService.screenInFront()));
  return () => session.dispatch(setCustomViews(false, dialog));
}
