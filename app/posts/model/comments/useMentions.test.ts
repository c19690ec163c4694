// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { useMentions } from "./useMentions";

const alpha = { id: "alpha@example.com", name: "Alpha Team" };
const members = [alpha, { id: "ben@example.com", name: "Ben" }];

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function typeAndPause(initialProps: string) {
  const hook = renderHook((text) => useMentions(text, members), { initialProps });
  // Matches the hook's filter pause; any shorter and the suggestions would still be empty.
  act(() => vi.advanceTimersByTime(200));
  return hook;
}

// A bare "@" fits everyone, matching ignores case and looks inside names, and a space ends the
// mention.
it.each([
  ["@", ["Alpha Team", "Ben"]],
  ["Hello @TEA", ["Alpha Team"]],
  ["write to me@al", []],
  ["@Ben ", []],
])("%j suggests %j", (text, names) => {
  expect(typeAndPause(text).result.current.suggestions.map(({ name }) => name)).toEqual(names);
});

it("replaces the keyword as it stands while the list still lags behind", () => {
  const { result, rerender } = typeAndPause("Hello @");
  rerender("Hello @alp");
  expect(result.current.suggestions).toHaveLength(2);
  expect(result.current.complete(alpha)).toBe("Hello @Alpha Team ");
});
