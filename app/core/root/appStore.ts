import { discoveryFeature } from "@/community/discovery/state/discoveryFeature";
import { landingFeature } from "@/landing/state/landingFeature";
import { createAppStore } from "@/store/createAppStore";

/** The one store of the process. Loading this module starts its restore and its workflows. */
export const { store, persistor } = createAppStore([landingFeature, discoveryFeature]);
