import type { Action } from "redux";
import { afterAll, beforeAll, beforeEach, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { forgetRecordChanges } from "@/core/recordChanges";
import { clearAllAsyncStorageData } from "@/core/storage";
import { setDevice } from "@/platform/device";
import { setNetwork } from "@/platform/network";
import { ActionTypes } from "@/store/actions/ActionTypes";
import type { AlertRequest, callReduxAlertShowing } from "@/store/actions/alerts";
import { type DevServer, type DevServerOptions, startDevServer } from "../devserver/startDevServer";
import { storeSignIn } from "./storeSignIn";

const isAlert = (action: Action): action is ReturnType<typeof callReduxAlertShowing> =>
  action.type === ActionTypes.ALERT_SHOWING;

/**
 * Call once at the top of a test file. Each test then starts as a new install on an online Android
 * phone, pointed at a development server with fresh demo data:
 *
 *     const app = setUpApp();
 *     beforeEach(() => app.signIn(DEMO.amira));
 */
export function setUpApp(options?: DevServerOptions) {
  let server: DevServer;
  const actions: Action[] = [];
  const session = AppSession.getInstance();

  beforeAll(async () => {
    server = await startDevServer(options);
    vi.stubEnv("EXPO_PUBLIC_DEV_SERVER", server.origin);
    vi.stubEnv("EXPO_PUBLIC_CHAT_PORT", String(server.chatPort));
  });

  beforeEach(async () => {
    await server.control.reset();
    setDevice({ os: "android" });
    setNetwork("wifi");
    session.setReduxDispatcher((action) => actions.push(action));
    await clearAllAsyncStorageData();
    forgetRecordChanges();
    session.reset();
    session.setUserInfo(undefined);
    session.setInternetIsOffline(false);
    actions.length = 0;
  });

  afterAll(() => server.close());

  return {
    get server() {
      return server;
    },

    /** What the app has dispatched. A test that wants a real store gives the session its `dispatch` instead. */
    actions,

    /** The alerts among those actions. */
    alerts: (): AlertRequest[] => actions.filter(isAlert).flatMap(({ data }) => data ?? []),

    /** Leaves session and storage as a finished sign-in does, and gives the profile. */
    async signIn(email: string) {
      const profile = await storeSignIn(server, email);
      server.journal.requests = [];
      actions.length = 0;
      return profile;
    },
  };
}
