// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { NavigationService } from "@/navigation/NavigationService";
import { linking } from "@/platform/linking";
import { useQrScanner } from "./useQrScanner";

/**
 * These two stand in for the hook's callbacks, so a test can tell a text handed on from a code
 * refused as empty.
 */
const proceedWithQRData = vi.fn();
const errorInvalidQR = vi.fn();
const openUrl = vi.spyOn(linking, "openUrl");
const goBack = vi.spyOn(NavigationService, "goBack");
const navigate = vi.spyOn(NavigationService, "navigate");

/**
 * Each call mounts a hook of its own with its own busy flag, so a test can scan twice in a row
 * through two scanners. The display text differs from the raw one, so the assertions on raw text
 * would fail if requireOriginalData were ignored.
 */
function renderScanner() {
  const { result } = renderHook(() =>
    useQrScanner({ proceedWithQRData, errorInvalidQR, requireOriginalData: true }),
  );
  // The async act lets the handling that onScan starts in the background run before the
  // assertions.
  return (raw: string, source: "camera" | "gallery" = "camera") =>
    act(async () => result.current.onScan({ text: "for display", raw }, source));
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  // Clearing the mocks forgets their calls but not their answers, so the false set by the last
  // test has to be overwritten here.
  openUrl.mockResolvedValue(true);
});
afterEach(() => void vi.useRealTimers());

it("makes one result of the camera's burst, and never drops a picture", async () => {
  const see = renderScanner();
  await see("first");
  await see("first");
  await see("picture", "gallery");
  // The clock stands still until here, so the repeated "first" falls inside the busy second, while
  // the gallery picture skips that check. Advancing 1000 ms clears the flag and lets "second" in.
  vi.advanceTimersByTime(1000);
  await see("second");
  expect(proceedWithQRData.mock.calls.flat()).toEqual(["first", "picture", "second"]);
});

it.each([
  ["https://example.com/a", [["https://example.com/a"]], []],
  ["HTTPS://example.com", [["HTTPS://example.com"]], []],
  ["httpbin.example.com", [["http://httpbin.example.com"]], []],
  ["https://example.com/?webview=1", [], [["WebViewScreen", { url: "https://example.com/?webview=1" }]]],
])("leaves for the link %s", async (link, opened, screens) => {
  await renderScanner()(link);
  expect([openUrl.mock.calls, navigate.mock.calls]).toEqual([opened, screens]);
  expect(goBack).toHaveBeenCalledOnce();
  expect(proceedWithQRData).not.toHaveBeenCalled();
});

it("hands on a link that nothing opens, and reports an empty code", async () => {
  openUrl.mockResolvedValue(false);
  await renderScanner()("https://example.com");
  await renderScanner()("");
  expect(proceedWithQRData.mock.calls).toEqual([["https://example.com"]]);
  expect(errorInvalidQR).toHaveBeenCalledOnce();
  expect(goBack).not.toHaveBeenCalled();
});
