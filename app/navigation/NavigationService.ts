import { createRef } from "react";
import { type Container, createContainerService } from "./containerService";
import { focusedNavigators } from "./resolveRoute";
import type { OpenRoute } from "./routeParams";

export const navigationRef = createRef<Container>();

const root = createContainerService(navigationRef);

/** The independent containers of hosted web apps, by the screen around each. */
export const webAppContainers = new Map<string, Container>();

/** The one that is in view. A hidden one has no say, from the moment that another screen is opened over it. */
export const webAppNavigationRef = {
  get current() {
    return webAppContainers.get(root.currentScreen()?.key ?? "") ?? null;
  },
};

export const WebAppNavigationService = createContainerService(webAppNavigationRef);

const screenInFront = () => (WebAppNavigationService.currentScreen() ?? root.currentScreen())?.key;

/** Those of the navigators around it too, as a screen that has only just opened has yet to open its first tab. */
const screensInFront = () =>
  [navigationRef, webAppNavigationRef].flatMap(({ current }) => {
    const state = current?.isReady() ? current.getRootState() : undefined;
    return state ? focusedNavigators(state).map(({ routes, index }) => routes[index]?.key) : [];
  });

/** Moves between screens by bare route name, from screens and from code outside them alike. */
export const NavigationService = {
  ...root,

  /** The key of the screen in front, also of one inside a hosted web app's container. */
  screenInFront,

  /** Tells later whether the screen now in view still is. A slow answer must open nothing over another. */
  whileHere(): () => boolean {
    const shown = screenInFront();
    return () => shown === undefined || screensInFront().includes(shown);
  },

  /** Screens shown inside the web-app container use this too, so that container is asked first. */
  goBack() {
    (webAppNavigationRef.current?.canGoBack() ? WebAppNavigationService : root).goBack();
  },

  /** The route that going back from the top of the logged-in stack would show. */
  getPreviousScreenName(): OpenRoute | undefined {
    const container = navigationRef.current;
    if (!container?.isReady()) return undefined;
    return container.getRootState()?.routes[0]?.state?.routes.at(-2) as OpenRoute | undefined;
  },
};
