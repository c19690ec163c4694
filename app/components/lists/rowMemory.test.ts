// @vitest-environment happy-dom
import { NavigationRouteContext } from "@react-navigation/native";
import { renderHook } from "@testing-library/react";
import { createElement, type ReactNode } from "react";
import { expect, it } from "vitest";
import { unsentWork } from "@/navigation/unsentWork";
import { useNewRowMemory } from "./rowMemory";

/**
 * The provider below and `isIn` get this same route, so the work noted in the hook is looked up
 * for the screen it was noted on.
 */
const route = { key: "feed", name: "Home" };
const wrapper = ({ children }: { children: ReactNode }) =>
  createElement(NavigationRouteContext, { value: route }, children);

it("holds the screen for what was written into rows, until they are gone for good", () => {
  const { current: memory } = renderHook(useNewRowMemory, { wrapper }).result;
  for (const row of ["1", "2"]) memory.set(row, "text", "Half a comment");
  // Row 2 still holds its text after this, so the screen stays held. Only when the last row has
  // gone does the count of rows reach 0 and let it go.
  memory.forget((row) => row === "1");
  expect([memory.get("1", "text"), memory.get("2", "text")]).toEqual([undefined, "Half a comment"]);
  expect(unsentWork.isIn([route])).toBe(true);
  memory.forget(() => true);
  expect(unsentWork.isIn([route])).toBe(false);
});
