/*
 * Gives a test file a new server before each test, closes it afterwards, and offers helpers that
 * post JSON to its operations. Call `serverPerTest` while tests are being collected, since it
 * registers hooks.
 */
import { afterEach, beforeEach } from "vitest";
import type { JsonRecord } from "./core/Fields";
import { type DevServer, type DevServerOptions, startDevServer } from "./startDevServer";

export const TEST_DEVICE_ID = "test-device";

/** For the server's own tests: a fresh server for each test, and plain HTTP calls to it. */
export function serverPerTest(options?: DevServerOptions) {
  let server: DevServer;
  beforeEach(async () => {
    server = await startDevServer(options);
  });
  afterEach(() => server.close());

  async function post(path: string, body: JsonRecord) {
    const envelope = { deviceId: TEST_DEVICE_ID, deviceType: "Android", lang: "en" };
    const response = await fetch(`${server.origin}/chat/api/${path}`, {
      method: "POST",
      body: JSON.stringify({ ...envelope, ...body }),
    });
    return response.json();
  }

  // `body` is spread last, so a test can replace the session, the hash or a field of the envelope
  // to make a call invalid.
  const callInSession = (sessionId: string, operation: string, body: JsonRecord = {}) =>
    post(`postLogin/${operation}`, { sessionId, hash: sessionId + TEST_DEVICE_ID, ...body });

  return {
    // A getter, because the variable is empty until the first hook has run and changes with each
    // test.
    get server() {
      return server;
    },
    preLogin: (operation: string, body: JsonRecord = {}) => post(`preLogin/${operation}`, body),
    callInSession,
    callAs: async (email: string, operation: string, body?: JsonRecord) =>
      callInSession(await server.control.openSession(email), operation, body),
  };
}
