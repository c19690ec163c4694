import { useCallback, useEffect, useState } from "react";
import { closeModal, type ModalArguments, type ModalName, openModal } from "./actions/modals";
import { useAppDispatch, useAppSelector } from "./hooks";
import { isModalShown } from "./slices/modalQueue";

/**
 * A queued modal that the calling screen draws itself. It shows only on the screen that opened it, and
 * closes when that screen goes: nothing would be left to close it, and the queue would wait for good.
 */
export function useQueuedModal<Name extends ModalName>(name: Name) {
  const dispatch = useAppDispatch();
  const [request, setRequest] = useState<ReturnType<typeof openModal>>();
  const isShown = useAppSelector((state) => isModalShown(state.modalReducer, name));

  useEffect(() => {
    if (!request) return;
    dispatch(request);
    return () => void dispatch(closeModal(request.modalName));
  }, [dispatch, request]);

  const open = useCallback((...data: ModalArguments<Name>) => setRequest(openModal(name, ...data)), [name]);
  const close = useCallback(() => setRequest(undefined), []);
  return { isShowing: isShown && request !== undefined, open, close };
}
