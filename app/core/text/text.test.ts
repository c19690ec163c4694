/*
 * Table-driven checks of the text helpers: initials, e-mail and Base64 tests, chat identifiers and
 * the initiator placeholder. Only the last needs a registered handler.
 */
import { expect, it } from "vitest";
import { registerHandlers } from "@/core/handlers";
import { convertJIDtoValidEmail } from "./chatIdentifier";
import { getInitials } from "./getInitials";
import { replaceInitiatorMessage } from "./initiatorPlaceholder";
import { checkIsBase64, validEmail } from "./textChecks";

// "John " splits into "John" and an empty word without an initial, so J is both first and last.
it.each([
  ["john", "J"],
  ["Ann Marie Lee", "AL"],
  ["John Smith (Admin)", "JS"],
  ["John (Admin)", "J"],
  ["John ", "JJ"],
  ["🌞 club", "🌞C"],
  [undefined, ""],
])("the initials of %j are %j", (name, initials) => {
  expect(getInitials(name)).toBe(initials);
});

// The numeric-address pattern is anchored only at the end, so it accepts a space before the @; 256
// fails as an octet.
it.each([
  ["ann.lee@mail.example.co.id", true],
  ['"ann lee"@example.com', true],
  ["any thing@[10.0.0.255]", true],
  ["ann..lee@example.com", false],
  ["ann+tag@example.com", false],
  ["ann@example", false],
  ["ann@10.0.0.256", false],
])("%j is an e-mail address: %s", (text, valid) => {
  expect(validEmail(text)).toBe(valid);
});

it("tells Base64 from other text, however long", () => {
  expect(["", "QQ==", "QUI=", "A".repeat(8_000_000)].every(checkIsBase64)).toBe(true);
  expect(["QQ", "Q===", "QQ=A", "a b="].some(checkIsBase64)).toBe(false);
});

it("turns a chat identifier into an e-mail address", () => {
  expect(convertJIDtoValidEmail("ann\\40example.com@chat.zarnel.test")).toBe("ann@example.com");
  expect(convertJIDtoValidEmail("ann@example.com")).toBe("ann@example.com");
});

// The name holds "$&" to show that it is inserted literally, where a plain string replacement
// would expand it.
it.each([
  ["%Initiator% left %Initiator%", true, "$& Co left %Initiator%"],
  ["%Initiator-b@example.com% left", true, "$& Co left"],
  ["%Initiator-b@example.com% left", false, "<b@example.com> left"],
  ["%Initiator% left", false, "<a@example.com> left"],
  ["% got 5%", true, "$& Co got 5%"],
  ["%Initiator left", true, "%Initiator left"],
])("fills %j (given name: %s)", async (text, useGivenName, filled) => {
  // The brackets reveal which id was looked up: one inside the placeholder wins over the argument.
  registerHandlers({ getContactDisplayNameFromList: async (email) => `<${email}>` });
  expect(await replaceInitiatorMessage(text, "$& Co", "a@example.com", useGivenName)).toBe(filled);
});
