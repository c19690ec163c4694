import { expect, it } from "vitest";
import { setUpApp } from "../../../test/setUpApp";
import { listDocuments, loadDocument } from "./api";

const app = setUpApp();

it("loads each listed document with exactly the pairs of its path", async () => {
  const [first] = (await listDocuments()) ?? [];
  expect(await loadDocument({ ...first })).toEqual({ html: expect.stringContaining(String(first?.name)) });

  await loadDocument({ path: "?id=1&amp;a=b=c&amp;bare&id=25&d=%20" });
  expect((await app.server.control.requests("media")).at(-1)?.body).toEqual({ id: "25", a: "b", d: "%20" });
});

it("gives no document for a refusal or a failure", async () => {
  expect(await loadDocument({ path: "?id=999" })).toBeUndefined();
  await app.server.control.failNextWithStatus("media", 500);
  expect(await loadDocument({ path: "?id=25" })).toBeUndefined();
});
