/*
 * Runs the app against a development server that the tests steer, and covers its start, the end of
 * a session, a picture upload, share links and pushes. A test changes the server through
 * `server.control` or reads `server.state`, acts on the app from outside or through `evaluate`,
 * and then compares screen, storage or recorded requests. Much of what is expected arrives after
 * the awaited step has returned, so those values are polled. Where something must stay away, the
 * app is left to settle first.
 */
import { Resvg } from "@resvg/resvg-js";
import { SESSION_EXPIRED_MESSAGE } from "../devserver/core/sessions";
import { EVENT } from "../devserver/events/demoEvents";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

/**
 * The key is passed along as an argument and comes back as `name`, because a function that runs in
 * the page cannot reach the variables of the test.
 */
const stored = (app: App, key: string) =>
  app.evaluate(({ storage }, name) => storage.getStoredText(name), key);

test("a start checks the version, and goes on quietly without the server", async ({ launch, server }) => {
  const app = await launch();
  // The server is cut off only after the first start has stored this value.
  await expect.poll(() => stored(app, "LOGIN_PARAM")).not.toBe("");

  await server.control.setReachable(false);
  await app.reload();
  // One request belongs to the launch and one to the reload. The second is recorded although the
  // server could not be reached, so the count proves that the app did ask.
  await expect.poll(() => server.control.requests("getValidateVersionNumber")).toHaveLength(2);
  // A count of zero is also true before a late alert appears, so the app has to come to rest
  // before the next line means anything.
  await app.settled();
  await expect(app.page.getByRole("alertdialog")).toHaveCount(0);
});

test("a spinner shows until the app is ready to draw", async ({ launch }) => {
  const app = await launch();
  // Each held font request is kept as a function that lets it go on, which freezes the start at
  // the point where the spinner must show.
  const heldFonts: (() => Promise<void>)[] = [];
  await app.page.route(/\.ttf/, (route) => void heldFonts.push(() => route.continue()));
  // The default would wait for the page's load event, which the held fonts can keep back. The
  // spinner has to be looked for before that.
  await app.page.reload({ waitUntil: "domcontentloaded" });
  await expect(app.page.getByRole("progressbar", { name: "zarnel" })).toBeVisible();

  // The route goes first, so that fonts asked for from now on pass straight through, and then the
  // held ones are released. `allSettled` carries on even if one of the releases rejects.
  await app.page.unrouteAll({ behavior: "ignoreErrors" });
  await Promise.allSettled(heldFonts.map((release) => release()));
  await app.started();
  await expect(app.page.getByRole("progressbar", { name: "zarnel" })).toHaveCount(0);
});

test("the offline banner shows straight after a start, in the stored language", async ({
  launch,
  server,
}) => {
  const app = await launch();
  await app.setNetwork("offline");
  await expect(app.text("Please check your internet connection.")).toBeVisible();
  await app.setNetwork("wifi");
  await expect(app.text("Please check your internet connection.")).toBeHidden();

  // Here the connection drops while the app is inactive, so the banner has to appear on the return
  // to the front rather than at the moment of the change.
  await app.setAppState("inactive");
  await app.setNetwork("offline");
  await app.setAppState("active");
  await expect(app.text("Please check your internet connection.")).toBeVisible();
  await app.setNetwork("wifi");

  await app.evaluate(({ storage }) => storage.storeAsyncStorageData("zr_locale_code", "id"));
  await app.reload();
  await app.setNetwork("offline");
  await expect(app.text("Silakan periksa koneksi internet Anda.")).toBeVisible();
  // Lists the language sent with each version check. As the first test shows, a launch and a
  // reload ask once each, so the middle "en" stems from the changes of network and app state
  // between them, and "id" from the start after the stored code changed.
  const languages = async () =>
    (await server.control.requests("getValidateVersionNumber")).map(({ body }) => body.lang);
  await expect.poll(languages).toEqual(["en", "en", "id"]);
});

test("the profile's theme and splash pictures arrive and survive a reload", async ({ launch, server }) => {
  const app = await launch({
    as: DEMO.dewi,
    stored: { themeColor: undefined, zr_userProfileInfo: undefined },
  });
  // Colour and title come from the running session and the number of pictures from the file
  // system, all in one call, so that they are compared as one snapshot.
  const theme = () =>
    app.evaluate(async ({ AppSession, files }) => ({
      color: AppSession.getInstance().themeColor,
      title: AppSession.getInstance().themeTitle,
      pictures: (await files.list("/documents/zarnel/SplashScreen/2")).length,
    }));
  const lakeside = { color: "#0F766E", title: "Lakeside Neighbours", pictures: 4 };
  await expect.poll(theme).toEqual(lakeside);

  await server.control.setReachable(false);
  await app.reload();
  // There is no polling here. With the server out of reach the values can only come from the
  // device, and they must be in place as soon as the reload returns.
  expect(await theme()).toEqual(lakeside);
});

test("an expired session leads to the login screen with the language kept", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira, language: "id" });
  await expect.poll(() => stored(app, "themeId")).not.toBe("");

  await server.control.expireSessions(DEMO.amira);
  // The session ends on the server alone, so a request is made for the app to run into the
  // refusal.
  await app.evaluate(({ requestUnderOverlay }) => requestUnderOverlay("getSetting", {}));
  await app.answerAlert(SESSION_EXPIRED_MESSAGE);
  await expect
    .poll(() => app.evaluate(({ NavigationService }) => NavigationService.currentScreen()?.name))
    .toMatch(/^Login/);
  expect([await stored(app, "zr_locale_code"), await stored(app, "zr_sessionId")]).toEqual(["id", ""]);
});

test("a picked picture is resized, uploaded and shown from its address", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const svg =
    '<svg xmlns="http://www.w3.org/2000/svg" width="2000" height="1500"><circle r="900" fill="teal"/></svg>';
  // The listener has to be in place before the picker opens, since a chooser event is not repeated
  // for late listeners. The picture is rendered here as a PNG of 2000 by 1500.
  app.page.on("filechooser", (chooser) =>
    chooser.setFiles({ name: "lake.png", mimeType: "image/png", buffer: new Resvg(svg).render().asPng() }),
  );

  // Not awaited yet: the picker stays open until the button further down is clicked, so waiting
  // here would never end.
  const shown = app.evaluate(async ({ openImagePicker, uploadFile, getMediaURL }) => {
    const picked = await openImagePicker({ sources: { photo: true } });
    const image = new Image();
    image.src = getMediaURL(picked && (await uploadFile(picked, "POST_ATTACHMENT"))) ?? "";
    // `decode` rejects when the address yields no picture, so a failed upload cannot pass with a
    // size of zero.
    await image.decode();
    return [image.naturalWidth, image.naturalHeight];
  });
  await app.button("Photo Library").click();
  // 2000 by 1500 has become 1000 by 750, half of each side with the proportions kept.
  expect(await shown).toEqual([1000, 750]);
});

test("each share link opens what it names", async ({ launch, server }) => {
  // With this theme a search is pushed as a screen, whichever tabs the member has.
  for (const theme of server.state.themes) theme.cmntId = 78;
  const app = await launch({ as: DEMO.dewi });
  const { communities, posts, events, marketItems } = server.state;
  const community = communities[1];
  const post = posts.find(({ postId }) => postId === POST.article);
  const event = events.find(({ eventId }) => eventId === EVENT.picnic);
  const item = marketItems[2];
  // Each row holds the query, the route it must open and a text to be seen there. The first one
  // searches for part of a name, "racing bi", and must find "Racing bicycle". `as const` keeps the
  // routes as literal types.
  const links = [
    ["MKTPSracing%20bi", "MarketPlace", "Racing bicycle"],
    [`CMTP${post?.uuid}`, "PostDetails", post?.postTitle],
    [`CMTY${community?.uuid}`, "CommunityHome", community?.cmntTitle],
    [`MKTPD${item?.itemId}`, "MarketPlaceItemDetails", item?.name],
    [`EVTD${event?.eventId}`, "EventDetails", event?.eventName],
  ] as const;
  for (const [query, route, shown] of links) {
    await app.evaluate(({ openURLLink }, link) => openURLLink(link), `${server.origin}/shared?${query}`);
    await app.expectRoute(route);
    await expect(app.text(new RegExp(`${shown}$`)).first()).toBeVisible();
  }
});

test("a push reaches the app in front and in the background, and a tap opens its post", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  // A push needs a token to go to, and the app registers its own some time after the launch.
  await expect.poll(() => server.state.sessions.some(({ pushToken }) => pushToken)).toBe(true);
  // The post's id is sent as text while the routes below expect a number, so the conversion is the
  // app's part.
  const pushAbout = (postId: number, body: string) =>
    server.control.sendPush(DEMO.amira, {
      notification: { title: "zarnel", body },
      data: { title: "zarnel", body, category: "POST", post_id: String(postId) },
    });

  await pushAbout(POST.plain, "Ben liked your post");
  await app.text("Ben liked your post").click();
  await app.expectRoute("PostDetails", { postID: POST.plain });

  // Leaves the first post, so that the second tap starts from another screen than the one it
  // opens.
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  await app.setAppState("background");
  await pushAbout(POST.article, "Chloe commented on your post");
  await app.text("Chloe commented on your post").click();
  // The tap came while the app was in the background. Its route is checked only once the app is in
  // front again.
  await app.setAppState("active");
  await app.expectRoute("PostDetails", { postID: POST.article });
});
