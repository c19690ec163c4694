import { discoveryFeature } from "@/community/discovery/state/discoveryFeature";
import { AppSession } from "@/core/AppSession";
import { landingFeature } from "@/posts/feed/state/landingFeature";
import { createAppStore } from "@/store/createAppStore";

/** The one store of the process. Loading this module starts its restore and its workflows. */
export const { store, restored } = createAppStore([landingFeature, discoveryFeature]);

// At once, because a push message can need the store before there is any screen.
AppSession.getInstance().setReduxDispatcher(store.dispatch);
