import { captureOwnerStack } from "react";
import { AppSession } from "@/core/AppSession";
import { ROOT_TAG } from "./fabric";
import { settings } from "./host";

declare const RN$AppRegistry: { runApplication(name: string, parameters: object): void };
declare const RN$stopSurface: (rootTag: number) => void;

const showScreens = () =>
  RN$AppRegistry.runApplication("main", { rootTag: ROOT_TAG, initialProps: {}, fabric: true });

/** What Android does to an app behind another one where memory is short. The app itself runs on. */
export async function rebuildScreens() {
  RN$stopSurface(ROOT_TAG);
  await new Promise((resolve) => setTimeout(resolve, 100));
  showScreens();
}

export function startApp() {
  // React's warnings don't say which component they are about.
  Object.assign(globalThis, { __drawnBy: () => captureOwnerStack() ?? "" });
  // The app drops most failures into its debug log, where the driver finds them.
  Object.defineProperty(AppSession.getInstance(), "enableDebugLog", { get: () => true, set() {} });
  if (!settings.headless) showScreens();
}
