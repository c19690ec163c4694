/*
 * Describes the app's forms as data and fills any of them in the same way. A form starts from its
 * route's visit, goes through its own preparation, and then gets its texts by label; the same
 * labels later serve to check that the texts are still there. Pressing the `send` buttons is left
 * to the caller, as is `beforeOutage`, which belongs between the typing and the sending. The
 * member to sign in as must be known before a form is filled, since filling starts by opening the
 * route.
 */
import type { RouteName } from "@/navigation/routeParams";
import { COMMUNITY } from "../../devserver/community/demoCommunities";
import { DEMO } from "../../devserver/members/demoMembers";
import type { DevServer } from "../../devserver/startDevServer";
import type { App } from "./App";
import { demoPicture } from "./demoPicture";
import { expect } from "./journey";
import { ROUTE_VISITS } from "./routeVisits";
import { visited } from "./visitRoute";

/** A screen or dialog into which a member types what must not be lost. */
export interface Form {
  /** For a form that its route doesn't name. */
  name?: string;
  /**
   * Takes precedence over the member that the route's own visit names.
   */
  as?: string;
  /**
   * Where the visit starts. For a box that opens on top of something else, `prepare` goes on from
   * here.
   */
  route: RouteName;
  /** What else the form needs before it can be sent. */
  prepare?(app: App, server: DevServer): Promise<unknown>;
  /**
   * Exact labels and their texts, filled in the order written. When empty, as for EditCoverImage,
   * there is nothing to type or to check afterwards.
   */
  typed: Record<string, string>;
  /** Steps between the typing and the sending that still need the server. */
  beforeOutage?(app: App): Promise<unknown>;
  /** The buttons that send it, in order. */
  send: string[];
  /**
   * Set where `send` itself passes through the preview, as EditPost does with PREVIEW, POST and
   * No. CreatePostV2 gets there in `beforeOutage` instead, so it goes without.
   */
  isSentFromPreview?: boolean;
  alertsLostPhoto?: boolean;
  /** A box that must make way for the sign-in screen. */
  endsWithSession?: boolean;
}

/**
 * Each click waits for its button, so a label may belong to a screen or dialog that the one before
 * it opens. Among visible buttons of the same name, the last in the document is pressed.
 */
export const press = async (app: App, ...labels: string[]) => {
  for (const label of labels) await app.button(label).last().click();
};
const PASSWORD = "Lakeside42";
const COMMENT = { "Write a comment...": "Count me in" };

/**
 * The name matches as a part and in any case, so it has to be distinct among the radio buttons on
 * the page.
 */
const choose = (app: App, name: string) => app.page.getByRole("radio", { name }).click();

async function addPhoto(app: App, server: DevServer) {
  await press(app, "Add Photos");
  await app.pickFile(await demoPicture(server), () => press(app, "Photo Library"));
  await press(app, "Done");
  // Waiting for the counter keeps the next step from starting before the form holds the photo.
  await app.text("1/1").waitFor();
}

export const FORMS: Form[] = [
  { route: "Login", typed: { Email: DEMO.ben, "Your Password": PASSWORD }, send: ["Sign In"] },
  { route: "ForgotPassword", typed: { "Enter your email address": DEMO.ben }, send: ["Submit"] },
  {
    route: "NewSignUp",
    typed: { "Enter your email address": "yara@example.com", "Phone number": "198887777" },
    send: ["Next"],
  },
  { route: "OTPpage", typed: { "Enter your OTP": "123456" }, send: ["Verify"] },
  {
    route: "AuthenticateMobileNo",
    typed: { "Mobile number": "198887777", "Confirm mobile number": "198887777" },
    send: ["Submit"],
  },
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
    // The route's own visit doesn't lead to the form. This goes on to item 1 and into its edit
    // form, which is why the button to send is "Update".
    prepare: async (app) => {
      await app.open("MarketPlaceItemDetails", { itemId: 1 });
      // Before the item has come, the menu cannot know whose it is.
      await app.settled();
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
  { route: "EditCoverImage", prepare: (app) => app.expectRoute("EditCoverImage"), typed: {}, send: ["SAVE"] },
  { route: "NewPassword", typed: { "Enter your password": PASSWORD }, send: ["Sign Up via OTP"] },
  {
    route: "OnBoardingScreen",
    typed: { "Please input your email": "amira@meranti.example" },
    send: ["Request Activation"],
  },
  {
    route: "CreatePostV2",
    prepare: async (app, server) => {
      await app.pickFile(await demoPicture(server), () => press(app, "Add pictures"));
      await app.settled();
    },
    typed: { "Write your post": "Lanterns tonight" },
    // The community is picked on the preview, which is reached only after the text has been
    // written, so `prepare` would be too early. CreatePost offers the same link before the typing
    // and picks it there.
    beforeOutage: async (app) => {
      await press(app, "PREVIEW");
      await app.page.getByRole("link", { name: "Lakeside Neighbours", exact: true }).click();
    },
    send: ["Post", "No"],
  },
  {
    route: "CreatePost",
    prepare: (app) => app.page.getByRole("link", { name: "Lakeside Neighbours", exact: true }).click(),
    typed: { "Post title": "Lanterns", "Post description": "Tonight" },
    send: ["Post", "No"],
  },
  {
    route: "MarketPlaceSell",
    alertsLostPhoto: true,
    prepare: async (app, server) => {
      await addPhoto(app, server);
      // `button` matches a string against the whole name, so a pattern is used where only the
      // beginning is given. The radio buttons belong to the choice that has just been opened.
      await app.button(/^Category: Please/).click();
      await choose(app, "Everything Else");
      await app.button(/^Condition/).click();
      await choose(app, "Used");
      await app.field("Search tags").fill("guitar,");
      await press(app, "Cash on Delivery");
    },
    typed: {
      Title: "Travel guitar",
      "Price (RM)": "12.50",
      Description: "Small",
      "Meet up location": "The jetty",
    },
    send: ["Publish"],
  },
  {
    name: "A report",
    route: "MarketPlaceItemDetails",
    prepare: async (app) => {
      await press(app, "More");
      await app.button(/^Report/).click();
    },
    typed: {
      "Let the admins know what's wrong with this item. No one else will know your identity in this report.":
        "Stolen",
    },
    send: ["Send to Admins"],
  },
  {
    name: "The reason for a rejection",
    route: "Landing",
    as: DEMO.superUser,
    // The first "Reject" only brings up the box that asks for a reason; the one in `send` submits
    // it.
    prepare: async (app) => {
      const userProfile = { cmntId: COMMUNITY.awaitingReview, title: "Drones" };
      await app.open("CreateCommunity", { getType: "approve", userProfile });
      await press(app, "Reject");
    },
    typed: { "Reason to reject": "Too loud" },
    send: ["Reject"],
  },
  {
    name: "The reason for deleting a community",
    route: "Landing",
    as: DEMO.superUser,
    // The community's name is a button on its own page, and the way to its settings. "Yes" answers
    // the question that comes before the reason is asked for.
    prepare: async (app) => {
      await app.open("CommunityHome", { cmntInfo: { cmntId: COMMUNITY.photoWalks } });
      await app.button("Golden Hour Photo Walks").first().click();
      await press(app, "Community Settings", "Delete Community", "Yes");
    },
    typed: { "Reason delete": "Spam" },
    send: ["Delete"],
  },
  {
    name: "The forced name",
    endsWithSession: true,
    route: "Landing",
    as: DEMO.mustChooseName,
    typed: { "Display name": "Nadia" },
    send: ["Create"],
  },
  {
    name: "The forced password",
    endsWithSession: true,
    route: "Landing",
    as: DEMO.mustChangePassword,
    typed: { "Enter your new password": PASSWORD, "Confirm new password": PASSWORD },
    send: ["Create"],
  },
];

/**
 * Four forms start from Landing, so the route alone would not tell them apart.
 */
export const titleOf = ({ name, route }: Form) => name ?? route;

/** Nothing for someone who has yet to sign in. */
export function memberOf({ as, route }: Form) {
  // The form decides first, then the route's visit, then the default. A form with `as:
  // DEMO.superUser` gets that member whatever the visit says, and one where neither says anything
  // gets `DEMO.amira`.
  const member = as ?? ROUTE_VISITS[route].as ?? DEMO.amira;
  return member === "nobody" ? undefined : member;
}

/**
 * A label can also name a button or a dialog, so only real inputs are kept. Screens lower in the
 * stack stay in the page and may have a field of the same name, hence the last one.
 */
export const inputOf = (app: App, label: string) =>
  app.page.getByLabel(label, { exact: true }).and(app.page.locator("input, textarea")).last();

/** Opens the form and types into it. */
export async function fillForm({ route, prepare, typed }: Form, app: App, server: DevServer) {
  await ROUTE_VISITS[route].open(visited(app, server));
  await prepare?.(app, server);
  // A field that gets its record's text in the middle of `fill` would hold both.
  await app.settled();
  // `fill` replaces what a field already holds, so an edit form ends up with exactly this text,
  // which `expectTyped` compares in full.
  for (const [label, text] of Object.entries(typed)) await inputOf(app, label).fill(text);
}

/**
 * `after` names the moment in the failure message. The check waits for each value in turn, so a
 * text that is restored a little late still passes.
 */
export async function expectTyped({ typed }: Form, app: App, after: string) {
  for (const [label, text] of Object.entries(typed))
    await expect(inputOf(app, label), after).toHaveValue(text);
}
