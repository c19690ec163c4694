import { registerRootComponent } from "expo";
import { registerBackgroundPushHandlers } from "@/core/notifications/notificationHooks";
import { AppRoot } from "@/core/root/AppRoot";
// A push message can need the store although no screen is ever drawn.
import "@/core/root/appStore";
import { registerFeatureHandlers } from "@/core/root/registerFeatureHandlers";
import { silenceConsole } from "@/core/root/silenceConsole";
import { tuneListScheduling } from "./app/platform/lists/listScheduling";

silenceConsole();
tuneListScheduling();
registerFeatureHandlers();
registerRootComponent(AppRoot);
registerBackgroundPushHandlers();
