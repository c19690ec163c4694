import { AppSession } from "@/core/AppSession";
import { ROOT_TAG } from "./fabric";
import { settings } from "./host";

declare const RN$AppRegistry: { runApplication(name: string, parameters: object): void };

export function startApp() {
  // The app drops most failures into its debug log, where the driver finds them.
  Object.defineProperty(AppSession.getInstance(), "enableDebugLog", { get: () => true, set() {} });
  if (!settings.headless)
    RN$AppRegistry.runApplication("main", { rootTag: ROOT_TAG, initialProps: {}, fabric: true });
}
