import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";
import { OUTAGES, waitingSigns } from "./support/outages";
import { ROUTE_VISITS } from "./support/routeVisits";

interface Form {
  route: keyof typeof ROUTE_VISITS;
  /** What else the form needs before it can be sent. */
  prepare?(app: App): Promise<unknown>;
  typed: Record<string, string>;
  /** The buttons that send it, in order. */
  send: string[];
  isSentFromPreview?: boolean;
}

const press = async (app: App, ...labels: string[]) => {
  for (const label of labels) await app.button(label).last().click();
};
const PASSWORD = "Lakeside42";
const COMMENT = { "Write a comment...": "Count me in" };

const FORMS: Form[] = [
  { route: "Login", typed: { Email: DEMO.ben, "Your Password": PASSWORD }, send: ["Sign In"] },
  { route: "ForgotPassword", typed: { "Enter your email address": DEMO.ben }, send: ["Submit"] },
  {
    route: "NewSignUp",
    typed: { "Enter your email address": "yara@example.com", "Phone number": "198887777" },
    send: ["Next"],
  },
  { route: "OTPpage", typed: { "Enter your OTP": "123456" }, send: ["Verify"] },
  { route: "PersonaliseAcc", typed: { "Your display name*": "Yara" }, send: ["Next"] },
  {
    route: "ChangePassword",
    typed: {
      "Enter your old password": "Harbour17",
      "Enter your new password": PASSWORD,
      "Confirm new password": PASSWORD,
    },
    send: ["Save"],
  },
  { route: "EditProfile", typed: { "Display name": "Amira R" }, send: ["Save"] },
  { route: "PostDetails", typed: COMMENT, send: ["Send"] },
  { route: "EventDetails", typed: COMMENT, send: ["Send"] },
  {
    route: "EditPost",
    typed: { "Article Post Title": "Our harvest" },
    send: ["PREVIEW", "POST", "No"],
    isSentFromPreview: true,
  },
  { route: "EditCommunityInfo", typed: { "Community name": "Lakeside Friends" }, send: ["SAVE"] },
  {
    route: "CreateCommunity",
    prepare: async (app) => {
      await press(app, "Select Categories");
      await app.text("Outdoors").click();
      await press(app, "Done");
    },
    typed: {
      "Name your community*": "Kite Flyers",
      "Write a description about your community": "Sundays",
      "Search tags": "kites",
    },
    send: ["Save"],
  },
  { route: "EditEvent", typed: { "Event title*": "Kite day" }, send: ["Save", "No"] },
  {
    route: "MarketPlace",
    prepare: async (app) => {
      await app.open("MarketPlaceItemDetails", { itemId: 1 });
      await press(app, "More", "Edit");
    },
    typed: { Title: "Travel guitar" },
    send: ["Update"],
  },
  {
    route: "AddEditBusinessCard",
    typed: {
      "Full Name": "Amira",
      "Job Title": "Chef",
      Email: DEMO.amira,
      "Phone Number": "1",
      "Company Name": "Wok",
    },
    send: ["Save"],
  },
  {
    route: "CreateGroupTalk",
    prepare: (app) => app.page.getByRole("checkbox", { name: "Ben Tan" }).click(),
    typed: { "Group talk title": "Otter watch" },
    send: ["Create"],
  },
];

for (const { route, prepare, typed, send, isSentFromPreview } of FORMS)
  test(`${route} keeps what was typed through every outage`, async ({ launch, server }) => {
    const { as = DEMO.amira, open } = ROUTE_VISITS[route];
    const app = await launch({ as: as === "nobody" ? undefined : as });
    const input = (label: string) =>
      app.page.getByLabel(label, { exact: true }).and(app.page.locator("input, textarea")).last();
    await open({ app, server, button: (label) => app.button(label).first() });
    await prepare?.(app);
    for (const [label, text] of Object.entries(typed)) await input(label).fill(text);

    for (const [outage, begin] of Object.entries(OUTAGES)) {
      if (isSentFromPreview && outage !== "is down") await press(app, "Back");
      await app.page.unrouteAll();
      await server.control.setReachable(true);
      await begin(app, server);
      // The talk form goes by the chat socket, and all the others by the web service.
      await Promise.all([
        route === "CreateGroupTalk" || app.page.waitForRequest(/chat\/api/),
        press(app, ...send),
      ]);
      await app.settled();
      await expect(waitingSigns(app), outage).toHaveCount(0);
      for (const [label, text] of Object.entries(typed)) await expect(input(label), outage).toHaveValue(text);
    }
  });
