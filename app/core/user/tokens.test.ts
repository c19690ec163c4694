import { afterAll, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { AESDecrypt } from "@/core/crypto/aes";
import { MD5Encryption } from "@/core/crypto/digests";
import { storeAsyncStorageData } from "@/core/storage";
import { generateWebviewAppToken, retrieveToken } from "./tokens";

afterAll(() => vi.useRealTimers());

it("builds a fixed request token once signed in, and ties a page's token to it", async () => {
  const session = AppSession.getInstance();
  vi.setSystemTime("2026-03-05T07:04:09.123Z");
  session.setUserInfo({ customerAddressBean: { email: "ann@example.com" } });
  await storeAsyncStorageData("zr_sessionId", "session-1");
  await retrieveToken();
  expect(session.token).toBe("");

  await storeAsyncStorageData("user_logged_in", true);
  await retrieveToken();
  expect(session.token).toBe(
    "7ED9209231C605D1C481231B310202681F9B073E808032B8F0042987E179E4AF24F5D338C28B4809B",
  );

  vi.setSystemTime("2026-03-06T10:00:00.000Z");
  const scrambled = await generateWebviewAppToken("page", "address");
  const chunks =
    /^(.{5})09(.{5})05(.{5})123(.{5})2026(.{5})07(.{5})03(.{5})04(.*)$/.exec(scrambled)?.slice(1) ?? [];
  expect(await AESDecrypt(chunks.join(""), MD5Encryption(session.token).slice(0, 16))).toBe(
    "page:-:2026-03-06 10:00:00.000:-:address",
  );
});
