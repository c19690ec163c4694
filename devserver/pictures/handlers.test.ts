/*
 * Reads pictures through the server's file store, and expects a PNG for each known kind and
 * nothing for an unknown scene.
 */
import { expect, it } from "vitest";
import { serverPerTest } from "../testClient";
import { mapPicture, SCENES, scenePicture, splashPicture } from "./names";

const api = serverPerTest();

it("draws a picture of every kind that the demo data names", async () => {
  const named = JSON.stringify(api.server.state).match(/demo-[\w-]+\.png/g) ?? [];
  // One name per subject is enough: those that differ only in their final number share a key, and
  // the last one stays.
  const oneOfEachSubject = new Map(named.map((name) => [name.replace(/-\d+\.png/, ""), name]));
  const forIphone = splashPicture("lake", "classic").replace(".", "_ix.");
  const names = [
    ...oneOfEachSubject.values(),
    ...SCENES.map((scene) => scenePicture(scene)),
    mapPicture(),
    forIphone,
  ];

  for (const name of names) {
    const bytes = await api.server.files.read(name);
    // A PNG's first byte isn't a letter; the next three spell "PNG".
    expect(Buffer.from(bytes ?? []).toString("latin1", 1, 4), name).toBe("PNG");
  }
  expect(await api.server.files.read("demo-scene-moon-0.png")).toBeUndefined();
});
