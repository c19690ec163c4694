import { AppSession, type Dispatch } from "@/core/AppSession";
import { logFailure } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { WebServiceURL } from "@/core/WebServiceURL";
import { setIsLoading } from "@/store/actions/overlays";
import { postJSON } from "./apiClient";

/**
 * Posts a finished body; the answer arrives on the event bus under the tag, so it outlives the screen
 * that asked. A failed post emits the tag without a value. Offline, nothing is sent or emitted.
 * Given `dispatch`, the loading overlay is taken down whenever no answer will come.
 */
export function callPostLoginWithRedux(
  tag: string,
  operation: string,
  body: object,
  dispatch?: Dispatch,
): void {
  if (AppSession.getInstance().internetIsOffline) {
    dispatch?.(setIsLoading(false));
    return;
  }
  postJSON(WebServiceURL.POST_LOGIN_BASE_URL, operation, body).then(
    (response) => eventBus.emitByName(tag, response.data || undefined),
    (error: unknown) => {
      logFailure(operation, error);
      dispatch?.(setIsLoading(false));
      eventBus.emitByName(tag);
    },
  );
}
