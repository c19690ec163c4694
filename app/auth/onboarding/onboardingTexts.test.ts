/*
 * Checks the heading and instruction for four pairs of community title and server answer.
 */
import { expect, test } from "vitest";
import { onboardingTexts } from "./onboardingTexts";

const IN_PROGRESS = "Activation in progress!";

// The rows cover no title, several sentences before and after the request, and a single sentence,
// which is not shown.
test.each([
  [undefined, undefined, IN_PROGRESS, /^Please enter your DMOS email/],
  ["Welcome. Enter your address. Thanks.", undefined, "Welcome", /^Enter your address\. Thanks\.$/],
  ["Welcome. Enter your address.", "Sent.", IN_PROGRESS, /Please check your nadia@uni\.example inbox/],
  ["Welcome", "Sent.", IN_PROGRESS, /^Sent\.$/],
])("the title %j with the answer %j", (onboardingTitle, answer, title, instruction) => {
  expect(onboardingTexts(onboardingTitle, "nadia@uni.example", answer)).toEqual({
    title,
    instruction: expect.stringMatching(instruction),
  });
});
