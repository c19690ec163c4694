import { useCallback, useEffect, useEffectEvent, useRef } from "react";
import { useStore } from "react-redux";
import { processGPSPermissionData } from "@/chat/engine/locationReports";
import { performCheckFailedSocketMessage } from "@/chat/engine/outbound/resend";
import { setupZarnelSocketFromPreLogin } from "@/chat/engine/socket/connection";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground, withoutSecrets, writeLog } from "@/core/debugLog";
import { eventBus, useAppEvent } from "@/core/eventBus";
import { handlers } from "@/core/handlers";
import { asText } from "@/core/json";
import { handleInAppURLIdentifierRoute } from "@/core/links/shareLinkRouter";
import type { TapRecord } from "@/core/notifications/tapRecord";
import { isLoggedIn } from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";
import { appState } from "@/platform/appState";
import { linking } from "@/platform/linking";
import { useAppSelector } from "@/store/hooks";
import type { RootState } from "@/store/RootState";
import { onTapNotification } from "./tapDestinations";
import { useTimers } from "./useTimers";

const OFFLINE_REPLAY_DELAY_MS = 100;
const TAP_DELAY_MS = 150;
const QUICK_ACCESS_DELAY_MS = 200;
const ALERT_LOOK_MS = 200;
/** Within this time, a tap or link has opened what it names. */
const OPENED_DELAY_MS = 1500;

/** A start that skips the welcome passes no other screen that opens it. An open connection is left alone. */
async function openChatSocket() {
  if ((await isLoggedIn()) && appState.current() !== "background") setupZarnelSocketFromPreLogin();
}

function routeLink(source: 1 | 2, link: string | null) {
  // Without its query, where a link carries its token.
  writeLog(`[LANDING] event URL ${source}:${link?.replace(/[?#].*/s, "")}`);
  if (link) inBackground("share link", () => handleInAppURLIdentifierRoute(link));
}

const refreshFeedIfDue = () => eventBus.emit("FEED_MAY_BE_DUE");

function startChatTasks() {
  performCheckFailedSocketMessage();
  inBackground("location consent", processGPSPermissionData);
}

/** What a signed-in run starts with, and the taps and links that it routes from then on. */
export function useStartTasks() {
  const later = useTimers();
  const opensChatFirst = useAppSelector((state) => state.quickAccessToChatReducer.enableQuickAccessToChat);
  const session = AppSession.getInstance();
  const store = useStore<RootState>();
  const hasTap = useRef(false);

  /** An alert is about what lies under it, such as a post to be deleted, and must not come to lie over another. */
  const afterAlerts = useCallback(
    function wait(open: () => void) {
      if (store.getState().alertReducer.isShowing) later(ALERT_LOOK_MS, () => wait(open));
      else open();
    },
    [store, later],
  );

  function routeTap(tap: TapRecord) {
    hasTap.current = true;
    session.setRefreshLandingInfo(true);
    session.setfcmNotificationData(undefined);
    later(TAP_DELAY_MS, () => afterAlerts(() => onTapNotification(tap)));
    later(OPENED_DELAY_MS, refreshFeedIfDue);
  }

  function handleOnTapFCMNotification() {
    if (session.fcmNotificationData) {
      routeTap(session.fcmNotificationData);
    } else if (opensChatFirst && !session.hasNavigateWithLinking) {
      session.setRefreshLandingInfo(true);
      // The notification that has started the app may be heard of only now.
      later(QUICK_ACCESS_DELAY_MS, () => hasTap.current || NavigationService.navigate("ChatLanding"));
    } else {
      session.setHasNavigateWithLinking(false);
    }
  }

  const start = useEffectEvent(() => {
    inBackground("chat socket set-up", openChatSocket);
    startChatTasks();
    handleOnTapFCMNotification();
    later(OFFLINE_REPLAY_DELAY_MS, () => inBackground("attendance replay", handlers.processQROfflineData));
  });

  useEffect(() => {
    start();
    inBackground("launch link", async () => {
      const link = await linking.launchUrl();
      routeLink(2, link);
      if (!link) return;
      // The start has held the feed back for the link, which may open nothing.
      AppSession.getInstance().setRefreshLandingInfo(true);
      later(OPENED_DELAY_MS, refreshFeedIfDue);
    });
    return linking.onUrl((link) => afterAlerts(() => routeLink(1, link)));
  }, [later, afterAlerts]);

  // A cold start gets here before the handshake, which brings the location question and allows a resend.
  const awaitsHandshake = useRef(!session.socketClient?.isAccepted);
  useAppEvent(SOCKET_EMIT.SOCKET_CONNECTED, () => {
    if (awaitsHandshake.current) startChatTasks();
    awaitsHandshake.current = false;
  });

  useAppEvent(Constant.NAVIGATE_TO_NOTIFICATION_PAGE, (pushData) =>
    NavigationService.navigate(Constant.TAB_NAME_NOTIFICATION, {
      pushData,
      category: asText(pushData.pushCategory) || undefined,
    }),
  );
  useAppEvent(Constant.HANDLE_FCM_NOTIFICATION, (tap) => {
    writeLog(`LANDING_handleFCMNotificationListener: ${withoutSecrets(tap)}`);
    routeTap(tap);
  });
}
