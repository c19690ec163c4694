/*
 * Checks the ground the other journeys stand on: a launched app page, the device features
 * reachable inside it, the relay and the dev server. A test launches one or two members, then
 * works either through the screen or through `evaluate`, whose callback runs in the page with
 * handles such as `files`, `tcpSocket` and `sqlite`. Results are judged back in the test, partly
 * from the requests that `server.control` has recorded and partly from what the callback returns.
 */
import { downloadUrl } from "../devserver/core/fileRoutes";
import { DEMO, DEMO_PASSWORD } from "../devserver/members/demoMembers";
import { expect, test } from "./support/journey";

test("the app draws a screen and calls the server as the signed-in member", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira, os: "ios", language: "id" });

  expect((await app.route())?.name).not.toMatch(/Splash|Login|Introductory/);
  await expect(app.page.locator("#root")).toContainText(/\w/);
  // Polled because the app sends this request in its own time, which may be after the first text
  // shows. The launch options have to come back in it: "ios" as deviceType "iOS", and "id" as
  // lang.
  await expect
    .poll(() => server.control.requests("getUserProfile"))
    .toContainEqual(
      expect.objectContaining({
        email: DEMO.amira,
        body: expect.objectContaining({ deviceType: "iOS", lang: "id" }),
      }),
    );
});

test("a file that one member uploads is downloaded by another", async ({ launch, server }) => {
  const [amira, ben] = await Promise.all([launch({ as: DEMO.amira }), launch({ as: DEMO.ben })]);

  // The callback runs in the page, where this module's constants don't exist, so the member's
  // address goes in as an argument and the server is reached through `location.origin`.
  const answer = await amira.evaluate(async ({ files }, jid) => {
    const path = `${files.documentDir}/notes/hello.txt`;
    await files.writeText(path, "Selamat pagi ☀️");
    const fields = { type: "uploadpart", jid, category: "CHAT_ATTACHMENT" };
    const url = `${location.origin}/file_upload/FileUploadServlet`;
    return files.upload({ url, path, fields, headers: { responseType: "json" } });
  }, DEMO.amira);
  // The stored name is whatever follows "name=" in the result, so a result ending in
  // "name=abc.txt" gives "abc.txt". Ben needs it because the server, not the uploader's path,
  // decides what the file is called.
  const storedName = JSON.parse(answer.body).result.split("name=")[1];

  const text = await ben.evaluate(
    async ({ files }, url) => {
      const path = `${files.documentDir}/inbox/hello.txt`;
      await files.download({ url, path });
      return files.readText(path);
    },
    downloadUrl(server.origin, storedName),
  );
  // The sun sign takes several bytes in UTF-8, so damage to the encoding on the way up or down
  // would show here, where plain letters might pass.
  expect(text).toBe("Selamat pagi ☀️");
});

test("packets cross the relay in both directions", async ({ launch, server }) => {
  const app = await launch();
  await server.control.setChatWrites("split");
  const handshake = {
    ProtocolType: 2,
    UserID: DEMO.ben,
    SessionID: await server.control.openSession(DEMO.ben),
  };

  const verdict = await app.evaluate(
    ({ tcpSocket }, packet) =>
      new Promise<string | undefined>((resolve, reject) => {
        // One packet may reach `onData` in several pieces, so the pieces are joined before they
        // are cut into lines.
        let received = "";
        const connection = tcpSocket.connect({
          host: "relayed",
          port: 0,
          timeoutMs: 10_000,
          onConnect: () => connection.write(`${JSON.stringify(packet)}\r`),
          onData(text) {
            received += text;
            const lines = received.split("\r");
            // Each packet ends in "\r", so the last element is an unfinished rest. Two whole
            // packets "a\rb\r" split into "a", "b" and "", which makes three, and index 1 is the
            // second packet. With "a\rb" there are two elements, and "b" might still be
            // incomplete.
            if (lines.length > 2) resolve(lines[1]);
          },
          onError: reject,
          onClose: reject,
        });
      }),
    handshake,
  );
  expect(JSON.parse(verdict ?? "")).toMatchObject({ ProtocolType: 2, Status: 1 });
});

test("a database row survives a reload", async ({ launch }) => {
  const app = await launch();
  await app.evaluate(async ({ sqlite }) => {
    const database = await sqlite.open("journey.db");
    await database.exec("CREATE TABLE note (text TEXT)");
    await database.run("INSERT INTO note VALUES (?)", ["still here"]);
  });

  // The reload drops the page's memory, so the row can come back only from lasting storage. The
  // query afterwards creates no table, and would throw on a new, empty database.
  await app.reload();

  const rows = await app.evaluate(async ({ sqlite }) =>
    (await sqlite.open("journey.db")).all("SELECT * FROM note"),
  );
  expect(rows).toEqual([{ text: "still here" }]);
});

test("a database that is imported can grow first", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const found = await app.evaluate(async ({ sqlite }) => {
    const first = await sqlite.open("first.db");
    await first.exec("CREATE TABLE note (text TEXT)");
    await sqlite.exportTo("first.db", "/cache/copy.db");
    // Counts from 1 to 5000. With 200 random bytes written as 400 hex digits per row, the import
    // callback adds about 2 MB to a database that held an empty table.
    const rows =
      "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 5000) SELECT i FROM n";
    await sqlite.importFrom("second.db", "/cache/copy.db", (content) =>
      content.exec(`INSERT INTO note SELECT hex(randomblob(200)) FROM (${rows})`),
    );
    const second = await sqlite.open("second.db");
    // The integrity check gives one row per fault and a single "ok" when there is none, so exactly
    // one result row is itself part of the expectation.
    return second.all(
      "SELECT (SELECT count(*) FROM note) AS count, integrity_check AS faults FROM pragma_integrity_check",
    );
  });
  expect(found).toEqual([{ count: 5000, faults: "ok" }]);
});

test("the front page frames the app, flips its switches and shows the outbox", async ({ page, server }) => {
  server.state.outbox.push({ channel: "sms", to: "+60123450008", text: "Your code is 481516." });
  await page.goto(server.origin);
  await expect(page.getByText(DEMO_PASSWORD)).toBeVisible();
  await expect(page.getByRole("list", { name: "Outbox" })).toContainText("Your code is 481516.");

  await page.getByRole("radio", { name: "iOS" }).click();
  // The latest request counts, since earlier ones may carry the device chosen before. While there
  // is none, `at(-1)` gives undefined and the poll goes on.
  await expect
    .poll(async () => (await server.control.requests("getValidateVersionNumber")).at(-1)?.body.deviceType)
    .toBe("iOS");

  const offlineBanner = page.frameLocator("iframe").getByRole("alert");
  await page.getByRole("radio", { name: "Offline" }).check();
  await expect(offlineBanner).toBeVisible();
  await page.getByRole("radio", { name: "Wi-Fi" }).check();
  await expect(offlineBanner).toBeHidden();

  const secondPhone = page.getByRole("link", { name: "Open a second member's phone" });
  await expect(secondPhone).toHaveAttribute("href", `${server.secondOrigin}/`);
});

test("an app that keeps sending the same operation by itself fails its journey", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.evaluate(async ({ requestUnderOverlay }) => {
    for (let startIdx = 0; startIdx < 10; startIdx++) await requestUnderOverlay("listEvent", { startIdx });
  });
  // `splice(0)` takes the messages out while reading them, so the expected complaint does not stay
  // behind in `app.errors`. It names the operation although each request had another `startIdx`.
  await expect.poll(() => app.errors.splice(0).join()).toContain("The app keeps sending listEvent by itself");
});
