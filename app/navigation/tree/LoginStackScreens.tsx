/*
 * Puts the sign-in screens and web pages on one stack that starts at `Login`, without the back
 * swipe on `InitializeScreen`.
 */
import { signInScreens } from "@/auth/routes";
import { webPageScreens } from "@/webapps/routes";
import { ScreenStack } from "./ScreenStack";

const screens = { ...signInScreens, ...webPageScreens };

export function LoginStackScreens() {
  return (
    <ScreenStack
      screens={screens}
      initialRouteName="Login"
      options={{ InitializeScreen: { gestureEnabled: false } }}
    />
  );
}
