import { Dialog } from "@/components/dialogs/Dialog";
import { setCustomViews } from "@/store/actions/overlays";
import { useAppDispatch, useAppSelector } from "@/store/hooks";

/** Draws what `setCustomViews` puts into the dialog slot. A tap beside it does not close it. */
export function CustomViewModal() {
  const dispatch = useAppDispatch();
  const { isShowing, customViews } = useAppSelector((state) => state.customViewModalReducer.cvm);
  return (
    <Dialog visible={isShowing} onRequestClose={() => dispatch(setCustomViews(false))}>
      {customViews}
    </Dialog>
  );
}
