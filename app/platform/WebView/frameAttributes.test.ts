/*
 * Checks which addresses may be framed, and that no framed page gets both scripts and the app's
 * own origin.
 */
import { expect, test } from "vitest";
import { frameAttributes } from "./frameAttributes.web";

const APP = "http://localhost:8080";

// "/relative" is refused because it is no app path and does not parse without a base address.
test.each(["javascript:alert(1)", "data:text/html,<script></script>", "file:///etc/passwd", "/relative"])(
  "%s is not framed",
  (uri) => expect(frameAttributes({ uri }, true, APP)).toBeNull(),
);

// The app's own page loses its origin and the stored document its scripts, while a foreign site
// keeps both.
test.each([
  [{ html: "<p>Hi</p>" }, { scripts: true, origin: false }],
  [{ uri: `${APP}/page` }, { scripts: true, origin: false }],
  [{ uri: "/documents/page.svg" }, { scripts: false, origin: true }],
  [{ uri: "https://example.com" }, { scripts: true, origin: true }],
])("%o never runs scripts as the app", (source, allowed) => {
  const sandbox = frameAttributes(source, true, APP)?.sandbox ?? "";
  expect({ scripts: sandbox.includes("allow-scripts"), origin: sandbox.includes("same-origin") }).toEqual(
    allowed,
  );
  // With scripts turned off, none of the four sources may get them.
  expect(frameAttributes(source, false, APP)?.sandbox).not.toContain("allow-scripts");
});
