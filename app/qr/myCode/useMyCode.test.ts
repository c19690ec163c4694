// @vitest-environment happy-dom
import { renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { AESDecrypt } from "@/core/crypto/aes";
import { useMyCode } from "./useMyCode";

// The focus hook becomes a bare mock that records its callback without running it, so the test
// decides when focus happens.
vi.mock("@/components/hooks/useOnFocus", () => ({ useOnFocus: vi.fn() }));
// An empty userId is what sends the hook to the session for both name and e-mail.
vi.mock("@/store/hooks", () => ({ useAppSelector: () => ({ userId: "", userName: "", userAvatarURI: {} }) }));

it("keeps the session's name and e-mail while the store holds no user", async () => {
  AppSession.getInstance().setUserInfo({
    firstName: "Ana",
    customerAddress: { email: "ana@example.com" },
    customerAddressBean: { email: "ana@example.com" },
    configList: [{ name: "TestingValue1", value: "key" }],
  });
  const { result } = renderHook(useMyCode);
  expect(result.current).toMatchObject({ name: "Ana", value: "Invalid QR" });

  // Plays the focus by calling the recorded callback. Encryption runs in the background, hence the
  // polling, and "key" is the TestingValue1 entry of the session's configList above.
  vi.mocked(useOnFocus).mock.lastCall?.[0]();
  await vi.waitFor(async () => expect(await AESDecrypt(result.current.value, "key")).toBe("ana@example.com"));
});
