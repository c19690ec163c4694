import { apiClient } from "@/core/webService/apiClient";
import { NavigationService } from "@/navigation/NavigationService";

/** More than a list needs to fill a tall screen with short pages. */
const MOST_UNTOUCHED = 10;
const TOUCHES = ["pointerdown", "keydown", "wheel", "message"];
const PAGING = ["startIdx", "page"];

/**
 * Fails the journey when the app, untouched, keeps sending the same operation for the same record, whatever its page.
 * Such an app looks as it should, while it empties the battery and wears out the server. Each return to a screen may
 * ask again, so another screen counts as a touch.
 */
export function watchRequests() {
  const sent = new Map<string, number>();
  let screen: string | undefined;
  for (const touch of TOUCHES) window.addEventListener(touch, () => sent.clear(), { capture: true });

  apiClient.interceptors.request.use((config) => {
    const record = JSON.stringify(config.data, (name, value) => (PAGING.includes(name) ? undefined : value));
    const before = screen;
    screen = NavigationService.currentScreen()?.key;
    if (screen !== before) sent.clear();
    const request = `${config.url} ${record}`;
    const times = (sent.get(request) ?? 0) + 1;
    sent.set(request, times);
    // Outside the request, so that it counts as the page's own error.
    if (times === MOST_UNTOUCHED)
      setTimeout(() => {
        throw new Error(`The app keeps sending ${config.url} by itself: ${record}`);
      });
    return config;
  });
}
