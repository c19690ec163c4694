import { apiClient } from "@/core/webService/apiClient";
import { NavigationService } from "@/navigation/NavigationService";

/** More than a list needs to fill a tall screen with short pages. */
const MOST_UNTOUCHED = 10;
const TOUCHES = ["pointerdown", "keydown", "wheel", "message"];
const PAGING = ["startIdx", "page"];

/**
 * Fails the journey when the app, untouched, keeps sending the same operation for the same record, whatever its page.
 * Such an app looks as it should, while it empties the battery and wears out the server.
 */
export function watchRequests() {
  const sent = new Map<string, number>();
  for (const touch of TOUCHES) window.addEventListener(touch, () => sent.clear(), { capture: true });

  apiClient.interceptors.request.use((config) => {
    const record = JSON.stringify(config.data, (name, value) => (PAGING.includes(name) ? undefined : value));
    const request = [NavigationService.currentScreen()?.key, config.url, record].join();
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
