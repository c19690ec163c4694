import { onTestFinished } from "vitest";
import { discoveryFeature } from "@/community/discovery/state/discoveryFeature";
import { AppSession } from "@/core/AppSession";
import { keyValueStore } from "@/platform/keyValueStore";
import { secureStore } from "@/platform/secureStore";
import { landingFeature } from "@/posts/feed/state/landingFeature";
import { createAppStore } from "@/store/createAppStore";

/** The store as after a cold start: restored, and known to the session. The device is wiped after the test. */
export async function startStore() {
  const { store, persistor, restored } = createAppStore([landingFeature, discoveryFeature]);
  const session = AppSession.getInstance();
  session.reset();
  session.setReduxDispatcher(store.dispatch);
  onTestFinished(async () => {
    persistor.pause();
    await persistor.flush();
    await Promise.all((await keyValueStore.getAllKeys()).map(keyValueStore.removeItem));
    await secureStore.removeItem("zr_sessionId");
  });
  await restored;
  return { store, persistor };
}
