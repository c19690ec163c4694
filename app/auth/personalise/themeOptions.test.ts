import { expect, test } from "vitest";
import { arrangeThemes } from "./themeOptions";

const lakeside = { cmntId: 2, themeId: 2 };
const standard = { cmntId: 1, themeId: 1 };
const runners = { cmntId: 5, themeId: 4 };
const all = [lakeside, standard, runners];

// biome-ignore format: a table
test.each([
  ["the current theme comes first", { myTheme: { cmntId: 5 } }, all, [runners, lakeside, standard], runners],
  ["else the default one is selected in place", { myTheme: { cmntId: 9 } }, all, all, standard],
  ["without either, none is selected", {}, [lakeside], [lakeside], undefined],
  ["a profile may offer no themes", { showThemeOption: false }, all, [], undefined],
])("%s", (_, profile, theme, themes, selected) => {
  expect(arrangeThemes({ showThemeOption: true, ...profile }, { theme })).toEqual({ themes, selected });
});
