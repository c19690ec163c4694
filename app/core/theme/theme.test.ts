import { beforeEach, expect, it } from "vitest";
import { AppSession } from "@/core/AppSession";
import { delay } from "@/core/delay";
import { getAsyncStorageData, getStoredText } from "@/core/storage";
import type { ProfileTheme } from "@/core/user/UserProfileInfo";
import { files } from "@/platform/files";
import { setSkipWelcome } from "@/store/actions/switches";
import { settled } from "../../../test/heldRequests";
import { setUpApp } from "../../../test/setUpApp";
import { lumaIsDark } from "./luma";
import { processGetUserProfileMyThemeInfo } from "./selectedTheme";
import { themeColor } from "./themeColor";

const app = setUpApp();
const SPLASH_FOLDER = "/documents/zarnel/SplashScreen";
beforeEach(() => files.remove("/documents/zarnel"));

const apply = (myTheme: ProfileTheme) => processGetUserProfileMyThemeInfo({ myTheme });
const storedPicture = () => app.server.files.add("emblem.png", new Uint8Array([1]));

it("applies the colours with their defaults, and keeps them when a profile has no theme", async () => {
  await apply({ themeId: 2, color1: "#112233", color4: "#445566", poweredByVariant: "Y" });
  await processGetUserProfileMyThemeInfo({});
  expect(AppSession.getInstance()).toMatchObject({
    themeId: 2,
    themeColor: "#112233",
    themeColor2: "#F5B60A",
    tabIconColor: "",
  });
  expect(themeColor.get()).toBe("#112233");
  expect(
    await Promise.all(["themeColor", "poweredByVariant", "notificationFlag"].map(getAsyncStorageData)),
  ).toEqual(["#112233", false, "Y"]);
});

it("brings the splash screen back only when the theme or its version changes", async () => {
  const resetsAfter = async (theme: ProfileTheme) => {
    app.actions.length = 0;
    await apply(theme);
    await settled();
    return app.actions;
  };
  expect(await resetsAfter({ themeId: 2, version: "1.10", icon3: "a.png" })).toEqual([setSkipWelcome(false)]);
  expect(await resetsAfter({ themeId: "2", version: "1.10", icon3: "b.png" })).toEqual([]);
  expect(await getStoredText("splashImage")).toBe("b_a.png");
  expect(await resetsAfter({ themeId: 2, version: "2", icon3: "b.png" })).toEqual([setSkipWelcome(false)]);
  expect(await getStoredText("previous_themeVersionId")).toBe("1.10");
  await expect.poll(() => app.server.control.requests("download")).toHaveLength(3);
});

it("names a new splash picture only once it is there, and tries a failed one again", async () => {
  const theme = { themeId: 2, version: "3", icon4: await storedPicture() };
  await app.server.control.failNextWithStatus("download", 500);
  await apply(theme);
  await expect.poll(() => app.server.control.requests("download")).toHaveLength(1);
  expect(await getStoredText("splashImageNew")).toBe("");

  await apply(theme);
  await expect.poll(() => getStoredText("splashImageNew")).toBe(theme.icon4);
  expect(await files.exists(`${SPLASH_FOLDER}/2/3_${theme.icon4}`)).toBe(true);
});

it("forgets the splash pictures that a theme does not name", async () => {
  await apply({ themeId: 2, version: "1", icon3: "a.png", icon4: await storedPicture() });
  await expect.poll(() => getStoredText("splashImageNew")).not.toBe("");
  await apply({ themeId: 3, version: "1", icon3: "b.png" });
  await expect.poll(() => getStoredText("splashImageNew")).toBe("");
  expect(await getStoredText("splashImage")).toBe("b_a.png");
});

it("writes nothing for a theme that tries to leave its folder", async () => {
  await apply({ themeId: "../Contact", version: "1", icon4: await storedPicture() });
  await delay(50);
  expect(await files.list("/documents/zarnel")).toEqual([]);
});

it.each([
  ["#fff", undefined, false],
  ["#000000", undefined, true],
  ["#F5B60A", 0, true],
  ["rgba(190, 190, 190, 1.0)", undefined, true],
  ["rgba(190,190,190,1)", 180, false],
])("%s at threshold %s is dark: %s", (color, threshold, isDark) => {
  expect(lumaIsDark(color, threshold)).toBe(isDark);
});
