import { useCallback, useEffect, useState } from "react";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { closeModal, type ModalArguments, type ModalName, openModal } from "./actions/modals";
import { useAppDispatch, useAppSelector } from "./hooks";
import { isModalShown } from "./slices/modalQueue";

/**
 * A queued modal that the calling screen draws itself. It takes its turn only while that screen is in front, or the
 * queue would wait for what nobody sees. Once shown, it stays drawn until it is closed, with all that was done in it.
 */
export function useQueuedModal<Name extends ModalName>(name: Name) {
  const dispatch = useAppDispatch();
  const [request, setRequest] = useState<ReturnType<typeof openModal>>();
  const isInFront = useScreenInFront();
  const isItsTurn = useAppSelector((state) => isModalShown(state.modalReducer, name)) && isInFront;
  const [wasItsTurn, setWasItsTurn] = useState(false);
  const [shown, setShown] = useState<typeof request>();
  if (isItsTurn && shown !== request) setShown(request);
  if (isItsTurn !== wasItsTurn) {
    setWasItsTurn(isItsTurn);
    // Someone else has closed it, as the tutorial's own button does.
    if (!isItsTurn && isInFront) setRequest(undefined);
  }

  useEffect(() => {
    if (!request || !isInFront) return;
    dispatch(request);
    return () => void dispatch(closeModal(request.modalName));
  }, [dispatch, request, isInFront]);

  const open = useCallback((...data: ModalArguments<Name>) => setRequest(openModal(name, ...data)), [name]);
  const close = useCallback(() => setRequest(undefined), []);
  return { isShowing: request !== undefined && shown === request, open, close };
}
