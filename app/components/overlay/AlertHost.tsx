import { useEffect, useState } from "react";
import { useStore } from "react-redux";
import { Dialog } from "@/components/dialogs/Dialog";
import { DialogBox } from "@/components/dialogs/DialogBox";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { type AlertButton, type AlertRequest, callReduxAlertShowing } from "@/store/actions/alerts";
import { useAppSelector } from "@/store/hooks";
import type { RootState } from "@/store/RootState";
import { Overlay } from "./Overlay";

const DEFAULT_DELAY_MS = 200;

/** Draws the store's one alert, after its delay. */
export function AlertHost() {
  const store = useStore<RootState>();
  const alert = useAppSelector((state) => state.alertReducer.data);
  const [due, setDue] = useState<AlertRequest>();

  useEffect(() => {
    if (!alert) return;
    const timer = setTimeout(() => setDue(alert), alert.delay ?? DEFAULT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [alert]);

  function end(button?: AlertButton) {
    // A second tap can land on the box while it fades out.
    if (store.getState().alertReducer.data !== alert) return;
    // First, or an alert raised by the button's action would be dropped.
    store.dispatch(callReduxAlertShowing(false));
    inBackground("alert action", button?.onPress);
  }

  const dismiss = alert?.options?.cancelable ? () => end() : undefined;
  const isDue = alert === due;
  return (
    <>
      {/* Or a tap during the delay would repeat what the alert is about. */}
      <Overlay layer="alert" visible={alert !== undefined && !isDue} backdropOpacity={0}>
        {null}
      </Overlay>
      <Dialog
        layer="alert"
        visible={alert !== undefined && isDue}
        onRequestClose={dismiss}
        onBackdropPress={dismiss}
      >
        {alert && (
          <DialogBox
            title={alert.title ? translate(alert.title) : Constant.APP_TITLE}
            message={translate(alert.message)}
            buttons={(alert.buttonList.length > 0 ? alert.buttonList : [{ text: translate("OK") }]).map(
              (button) => ({
                text: button.text,
                destructive: button.style === "destructive",
                onPress: () => end(button),
              }),
            )}
          />
        )}
      </Dialog>
    </>
  );
}
