import { expect, test } from "vitest";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { files } from "@/platform/files";
import { setUpApp } from "../../../test/setUpApp";
import { readSplashLook } from "./splashLook";

setUpApp();

const FOLDER = "/documents/zarnel/SplashScreen";
const splashImage = "classic_a.png";
const splashImageNew = "front.png";
const splashImageNewBG = "back.png";
const splashImageNewBottomMedia = "bottom.png";

// The theme is at version 2 and was at version 1. Each file holds its own name.
// biome-ignore format: a table
test.each([
  ["only the classic picture", { splashImage }, ["2_classic_a.png"], { splash: "2_classic_a.png" }, {}],
  ["no classic picture", { splashImageNew, poweredByVariant: true }, ["2_front.png"], { foreground: "2_front.png" }, { poweredBy: "dark" }],
  ["no picture at all", {}, [], {}, { showsLogo: true }],
  ["the default theme at version 0", { themeId: 1, themeVersionId: 0, splashImage }, ["0_classic_a.png"], {}, { showsLogo: true }],
  ["a picture of the previous version ends the reading", { splashImage, splashImageNew }, ["1_classic_a.png", "2_front.png"], { splash: "1_classic_a.png" }, { previous: "" }],
  ["no previous version stands for version 0", { splashImage, previous_themeVersionId: undefined }, ["0_classic_a.png"], { splash: "0_classic_a.png" }, { previous: "" }],
  ["the picture that failed is the one replaced", { splashImage, splashImageNewBottomMedia }, ["2_classic_a.png", "1_bottom.png"], { splash: "2_classic_a.png", bottomMedia: "1_bottom.png" }, {}],
  ["missing in both versions", { splashImage }, [], {}, { showsLogo: true }],
  ["what was read before a failure stays", { splashImageNew, splashImageNewBG }, ["2_front.png"], { foreground: "2_front.png" }, { poweredBy: "light" }],
  ["a page as bottom media", { splashImageNewBottomMedia: "bottom.html" }, ["2_bottom.html"], { bottomMedia: `${FOLDER}/5/2_bottom.html` }, {}],
])("%s", async (_, stored, present, shown, rest) => {
  const theme = { zr_is_custom_splash: "Y", themeId: 5, themeVersionId: 2, previous_themeVersionId: 1, ...stored };
  for (const [key, value] of Object.entries(theme)) await storeAsyncStorageData(key, value);
  await files.remove(FOLDER).catch(() => {});
  for (const name of present) await files.writeBase64(`${FOLDER}/${theme.themeId}/${name}`, btoa(name));

  const { pictures, ...look } = await readSplashLook();
  const contents = Object.entries(pictures).map(([slot, media]) => [
    slot,
    media?.uri.replace(/^data:image\/png;base64,(.*)/, (_uri, data) => atob(data)),
  ]);
  expect(Object.fromEntries(contents)).toEqual(shown);
  expect({ ...look, previous: await getStoredText("previous_themeVersionId") }).toEqual({ showsLogo: false, previous: "1", ...rest });
});
