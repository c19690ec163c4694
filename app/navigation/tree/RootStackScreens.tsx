/*
 * Chooses between the intro, the login stack and the signed-in stack, each a route of the
 * outermost stack.
 */
import { useState } from "react";
import { introScreens } from "@/auth/routes";
import type { ScreenTable } from "@/navigation/routeParams";
import { useAppSelector } from "@/store/hooks";
import { LoggedInStackScreens } from "./LoggedInStackScreens";
import { LoginStackScreens } from "./LoginStackScreens";
import { ScreenStack } from "./ScreenStack";

function LoggedIn() {
  return <LoggedInStackScreens />;
}

const screens: ScreenTable = {
  ...introScreens,
  Login: () => LoginStackScreens,
  Landing: () => LoggedIn,
};

export function RootStackScreens() {
  // State keeps the value of the first render, so a later change of `skip` does not alter the
  // initial route.
  const [skipWelcome] = useState(useAppSelector((state) => state.skipWelcomeReducer.skip));
  return <ScreenStack screens={screens} initialRouteName={skipWelcome ? "Landing" : "SplashScreen"} />;
}
