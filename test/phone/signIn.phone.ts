/*
 * Signs in through the real form and checks that nothing of one member is left for the next. A
 * marker text is planted in a file and in the chat database, and the phone's home folder on disk
 * is searched for it before and after the logout.
 */
import { readdirSync, readFileSync, statSync } from "node:fs";
import { join } from "node:path";
import { expect } from "vitest";
import { DEMO, DEMO_PASSWORD } from "../../devserver/members/demoMembers";
import type { Phone } from "./driver/Phone";
import { test } from "./phoneTest";

async function signIn(phone: Phone, email: string) {
  await phone.openSignInStack();
  await phone.fill("Email", email);
  await phone.fill("Your Password", DEMO_PASSWORD);
  await phone.settled();
  await phone.press("Sign In");
  await phone.expectRoute("Home");
}

function filesWith(text: string, { storage }: Phone) {
  const paths = readdirSync(storage.home, { recursive: true }).map((name) =>
    join(storage.home, String(name)),
  );
  // The recursive listing includes folders, which can't be read as files. The search is by bytes,
  // so it also finds text inside a database.
  return paths.filter((path) => statSync(path).isFile() && readFileSync(path).includes(text));
}

test("a new install signs in and receives its chats, and the next member finds none of them", async ({
  launch,
}) => {
  const phone = await launch();
  await signIn(phone, DEMO.amira);
  await phone.chatsArrived();
  await phone.settled();

  const text = "for Amira only";
  await phone.evaluate(async ({ files, sqlite }, note) => {
    await files.writeText("/documents/zarnel/Chat/room/note.txt", note);
    const database = await sqlite.open("Chat.sqlite");
    // The note is put straight into the SQL, so it must not contain a single quote.
    await database.exec(`CREATE TABLE note AS SELECT '${note}'`);
    await database.close();
  }, text);
  // One hit is the note file, the other the database. Without this check, the empty result after
  // the logout would prove nothing.
  expect(filesWith(text, phone)).toHaveLength(2);

  await phone.evaluate(({ logout }) => logout.navigateToLoginAsRootView());
  await signIn(phone, DEMO.dewi);
  await phone.settled();
  expect(filesWith(text, phone)).toEqual([]);
});
