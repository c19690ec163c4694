/*
 * Runs `getCurrentLocation` over combinations of phone services and permission answers, with the
 * platform calls replaced, to see which provider is used or that none is.
 */
import { afterEach, expect, it, vi } from "vitest";
import { location } from "@/platform/location";
import { mobileServices } from "@/platform/mobileServices";
import { permissions } from "@/platform/permissions";
import { getCurrentLocation } from "./currentLocation";

/**
 * The two differ so that the result shows which provider answered.
 */
const fromGoogle = { latitude: 1, longitude: 1 };
const fromHuawei = { latitude: 2, longitude: 2 };

afterEach(() => vi.restoreAllMocks());

it.each([
  [true, true, "granted", fromGoogle],
  [false, true, "granted", fromHuawei],
  [false, false, "granted", undefined],
  [true, false, "blocked", undefined],
  [false, true, "denied", undefined],
] as const)(
  "Google's services: %s, Huawei's: %s, permission %s",
  async (google, huawei, status, position) => {
    vi.spyOn(mobileServices, "hasGoogle").mockResolvedValue(google);
    vi.spyOn(mobileServices, "hasHuawei").mockResolvedValue(huawei);
    // By default the member may be asked, so `request` decides here, not `check`.
    vi.spyOn(permissions, "request").mockResolvedValue(status);
    vi.spyOn(location, "currentPosition").mockResolvedValue(fromGoogle);
    vi.spyOn(location, "huaweiPosition").mockResolvedValue(fromHuawei);
    expect(await getCurrentLocation()).toEqual(position);
  },
);
