import { type ReactNode, useEffect, useState, useSyncExternalStore } from "react";
import { Dialog } from "@/components/dialogs/Dialog";
import { askToDropChanges } from "@/core/formAlerts";
import { NavigationService } from "@/navigation/NavigationService";
import { isScreenInFront, isScreenOpen, openScreens } from "@/navigation/openScreens";
import { unsentWork } from "@/navigation/unsentWork";
import { setCustomViews } from "@/store/actions/overlays";
import { useAppDispatch, useAppSelector } from "@/store/hooks";

interface SlotDialog {
  id: number;
  /** The screen that it was opened on. Absent for what concerns the whole app. */
  screen?: string;
  views: ReactNode;
  isOpen: boolean;
}

/**
 * Draws what `setCustomViews` puts into the dialog slot. A tap beside it does not close it. A dialog waits, with
 * what was typed into it, while its screen is covered by another, which can open one of its own.
 */
export function CustomViewModal() {
  const dispatch = useAppDispatch();
  const cvm = useAppSelector((state) => state.customViewModalReducer.cvm);
  const state = useSyncExternalStore(openScreens.subscribe, openScreens.get);
  const [{ seen, dialogs }, setSlot] = useState<{ seen?: typeof cvm; dialogs: SlotDialog[] }>({
    dialogs: [],
  });
  const isInView = ({ screen, isOpen }: SlotDialog) =>
    isOpen && (screen === undefined || isScreenInFront(state, screen));

  if (seen !== cvm) setSlot({ seen: cvm, dialogs: cvm.isShowing ? opened() : closed() });

  function opened() {
    const screen = cvm.isAboutApp ? undefined : NavigationService.currentScreen()?.key;
    const others = dialogs.filter((dialog) => dialog.isOpen && dialog.screen !== screen);
    const id =
      dialogs.find((dialog) => dialog.screen === screen)?.id ?? Math.max(0, ...dialogs.map((d) => d.id)) + 1;
    return [...others, { id, screen, views: cvm.customViews, isOpen: true }];
  }

  function closed() {
    const open = dialogs.filter((dialog) => dialog.isOpen);
    const closing = cvm.customViews
      ? open.find(({ views }) => views === cvm.customViews)
      : (open.findLast(isInView) ?? open.at(-1));
    return dialogs.map((dialog) => (dialog === closing ? { ...dialog, isOpen: false } : dialog));
  }

  return dialogs
    .filter(({ screen }) => screen === undefined || isScreenOpen(state, screen))
    .map((dialog) => (
      <Dialog
        key={dialog.id}
        visible={dialog.isOpen}
        isCovered={dialog.isOpen && !isInView(dialog)}
        onRequestClose={() => dispatch(setCustomViews(false, dialog.views))}
      >
        {dialog.views}
        {dialog.isOpen && dialog.screen !== undefined && <HeldWork screen={dialog.screen} />}
      </Dialog>
    ));
}

/** Keeps the dialog's screen from being closed by what arrives. */
function HeldWork({ screen }: { screen: string }) {
  useEffect(() => {
    const work = { routeKeys: [screen], ask: askToDropChanges };
    unsentWork.hold(work);
    return () => unsentWork.letGo(work);
  }, [screen]);
  return null;
}
