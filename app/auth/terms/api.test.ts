/*
 * Checks what the document calls send and return, partly against the test app's server and partly
 * with one client call replaced by a fixed page. The replaced call leaves only the placing of the
 * viewport tag under test.
 */
import { expect, it, vi } from "vitest";
import { apiClient } from "@/core/webService/apiClient";
import { setUpApp } from "../../../test/setUpApp";
import { listDocuments, loadDocument } from "./api";

const app = setUpApp();

it("loads each listed document with exactly the pairs of its path", async () => {
  const [first] = (await listDocuments()) ?? [];
  expect(await loadDocument({ ...first })).toEqual({ html: expect.stringContaining(String(first?.name)) });

  // The second id wins over the first, "a=b=c" is cut to "b", "bare" has no value and so is absent
  // from the body, and "%20" stays undecoded.
  await loadDocument({ path: "?id=1&amp;a=b=c&amp;bare&id=25&d=%20" });
  expect((await app.server.control.requests("media")).at(-1)?.body).toEqual({ id: "25", a: "b", d: "%20" });
});

it.each([
  ["<!-- Terms --><!DOCTYPE html>\n<p>Terms", "<!-- Terms --><!DOCTYPE html>[tag]\n<p>Terms"],
  ["<p>Terms", "[tag]<p>Terms"],
  ["<!doctype html><META content='width=400' name=viewport>", undefined],
])("shows %s at its size", async (page, shown = page) => {
  vi.spyOn(apiClient, "post").mockResolvedValueOnce({ status: 200, data: page });
  const tag = '<meta name="viewport" content="width=device-width">';
  // A case with no second text expects its page back unchanged, through the default of `shown`.
  expect(await loadDocument({ path: "?id=25" })).toEqual({ html: shown.replace("[tag]", tag) });
});

it("gives no document for a refusal or a failure", async () => {
  expect(await loadDocument({ path: "?id=999" })).toBeUndefined();
  await app.server.control.failNextWithStatus("media", 500);
  expect(await loadDocument({ path: "?id=25" })).toBeUndefined();
});
