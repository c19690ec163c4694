/*
 * Lets a page change the controls around it and open other screens of the app. The controls belong
 * to the host and are reached through optional callbacks, so a host without one ignores the
 * command. Wishes about going back are kept in `back` instead, and take effect when the member
 * next steps back.
 */
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { asText } from "@/core/json";
import { openURLLinkWithCallback } from "@/core/links/openLink";
import { openProfileEditor } from "@/core/user/openProfileEditor";
import {
  NavigationService,
  WebAppNavigationService,
  webAppNavigationRef,
} from "@/navigation/NavigationService";
import type { WebAppHost } from "@/webapps/host/WebAppHost";
import { answers, type CommandCall, type CommandFamily } from "./Command";

/** A web app in a chat room's overlay has no container of its own. */
const navigatorFor = ({ isWebApp }: WebAppHost) =>
  isWebApp && webAppNavigationRef.current ? WebAppNavigationService : NavigationService;

function editProfile({ host }: CommandCall) {
  const navigator = navigatorFor(host);
  // Read now, so that the callback closes this page's screen even if another is current by then.
  const page = navigator.currentScreen()?.key;
  return openProfileEditor(() => navigator.close(page), navigator);
}

/** The screen around the page, and the app's other screens. */
export const screenCommands: CommandFamily = {
  bare: {
    // The host's callbacks are worded as hiding, so false shows a control and true hides it.
    SHOW_BACK_BUTTON: ({ host }) => host.hideWebBack?.(false),
    HIDE_BACK_BUTTON: ({ host }) => host.hideWebBack?.(true),
    SHOW_FORWARD_BUTTON: ({ host }) => host.hideWebForward?.(false),
    HIDE_FORWARD_BUTTON: ({ host }) => host.hideWebForward?.(true),
    SHOW_TOP_BAR: ({ host }) => host.onCallbackHideTopBar?.(false),
    HIDE_TOP_BAR: ({ host }) => host.onCallbackHideTopBar?.(true),
    SHOW_WEBVIEW_MORE_OPTIONS: ({ host }) => host.onCallbackHideMoreOptions?.(false),
    HIDE_WEBVIEW_MORE_OPTIONS: ({ host }) => host.onCallbackHideMoreOptions?.(true),
    SHOW_WEBVIEW_CLOSE_BUTTON: ({ host }) => host.hideWebCloseButton?.(false),
    HIDE_WEBVIEW_CLOSE_BUTTON: ({ host }) => host.hideWebCloseButton?.(true),
    CLOSE_WEBVIEW_SCREEN: ({ host }) => host.onCallbackManualCloseWebview?.(),
    FIELDTYPE_ANDROID_BACK_BUTTON_ENABLE({ back }) {
      back.isButtonDisabled = false;
    },
    // While this is set, `handleBackButton` reports the press as handled and does nothing. It
    // lasts until the page enables the button or `forgetWishes` runs, as on a move to another
    // origin.
    FIELDTYPE_ANDROID_BACK_BUTTON_DISABLE({ back }) {
      back.isButtonDisabled = true;
    },

    OPEN_ZARNEL_SETTING_PAGE: ({ host }) => navigatorFor(host).navigate("Settings"),
    OPEN_ZARNEL_MY_COMMUNITY_PAGE: ({ host }) => navigatorFor(host).navigate("OwnCommunityList"),
    OPEN_ZARNEL_MY_POST_PAGE: ({ host }) =>
      navigatorFor(host).navigate("HomePostList", {
        title: "My Post",
        cmntId: host.currentCommunityId ?? "",
      }),
    OPEN_ZARNEL_EDIT_PROFILE_PAGE: editProfile,
    // Sends an event and uses no navigator, unlike its neighbours.
    NAVIGATE_TO_HOME_TAB: () => eventBus.emit(Constant.ON_USERPROFILE_EDITED),
  },
  json: {
    FIELDTYPE_WEB_GOBACK({ back, data }) {
      // "shop.goBack" is kept, while "stepOut()" fails the pattern because of its brackets and
      // clears the action, which brings back ordinary steps through the history. "Prev" passes
      // too, and `BackSteps` takes it as the wish to leave the screen.
      const name = asText(data);
      // A function's name, such as "goBack" or "shop.goBack". Any other script could reach the next site's page.
      back.customAction = /^[\w$.]+$/.test(name) ? name : "";
    },
    FIELDTYPE_WEB_TITLE: ({ host, data }) => host.getTitle?.(asText(data)),
    DEEP_LINKING_URL: answers(({ data }) => openURLLinkWithCallback(asText(data))),
  },
};
