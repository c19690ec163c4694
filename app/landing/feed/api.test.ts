/*
 * Checks that three settings requests, for the custom feed, notifications and interests, read
 * loosely typed server rows into the same clean shape. Each case names the operation, the field
 * that holds its list, the loader to call and the result expected.
 */
import { beforeEach, expect, it } from "vitest";
import { loadInterests } from "@/auth/interests/api";
import { fetchNotificationSettings } from "@/community/discovery/preferences/api";
import { DEMO } from "../../../devserver/members/demoMembers";
import { setUpApp } from "../../../test/setUpApp";
import { fetchCustomFeedChoices } from "./api";

const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

const name = "2027";

it.each<[string, string, () => Promise<unknown>, object]>([
  [
    "getUserCommunityPostSetting",
    "customizedCommunityList",
    fetchCustomFeedChoices,
    [
      { name, isEnabled: true },
      { name, isEnabled: false },
    ],
  ],
  [
    "getUserCommunityNotificationSetting",
    "settingList",
    () => fetchNotificationSettings(0),
    {
      rows: [
        { cmntTitle: name, isEnabled: true },
        { cmntTitle: name, isEnabled: false },
      ],
    },
  ],
  [
    "getUserCommunityInterestSetting",
    "interestList",
    loadInterests,
    [
      { name, selected: true },
      { name, selected: false },
    ],
  ],
])("reads %s also with titles as numbers and switches as texts", async (operation, list, load, read) => {
  // One row serves all three loaders, so it carries the title under both `name` and
  // `categoryName`. The ids are the indexes 0 and 1, which also shows that an id of 0 is kept.
  const rows = ["true", "false"].map((isEnabled, id) => ({ id, name: 2027, categoryName: 2027, isEnabled }));
  // The answer must be set before `load()` sends the request that uses it.
  await app.server.control.answerNext(operation, { responseCode: 1, [list]: rows });
  expect(await load()).toMatchObject(read);
});
