// @vitest-environment happy-dom
import { renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { linking } from "@/platform/linking";
import { elapsed } from "@/platform/support/elapsed";
import { useAppLinks } from "./useAppLinks";

// The tap counts from the time that `useAppLinks` is given, so the first round needs no `noteTap`.
it("opens one app for a tap, and the store where the app is missing", async () => {
  vi.spyOn(linking, "openUrl").mockImplementation(async (url) => !url.startsWith("missing:"));
  const { current: links } = renderHook(() => useAppLinks(elapsed())).result;
  const open = async (...urls: string[]) => {
    const opened: boolean[] = [];
    for (const url of urls) opened.push(await links.open(url));
    return opened;
  };
  expect(await open("missing://a", "market://a", "market://b")).toEqual([false, true, false]);
  links.noteTap();
  // Both calls start before either ends, so the tap must be taken before the first wait.
  expect(await Promise.all(["market://a", "market://b"].map(links.open))).toEqual([true, false]);
  // Contact links need no tap.
  expect(await open("tel:1", "tel:2")).toEqual([true, true]);
});
