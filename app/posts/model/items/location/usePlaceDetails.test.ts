// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { createElement, type ReactNode } from "react";
import { Provider } from "react-redux";
import { expect, it, vi } from "vitest";
import { callPostLoginWithRedux } from "@/core/webService/taggedRequest";
import type { LocationContent } from "@/posts/model/content/PostContentItem";
import { setPostMapLocationData } from "@/store/actions/mapLocation";
import { settled } from "../../../../../test/heldRequests";
import { startStore } from "../../../../../test/startStore";
import { usePlaceDetails } from "./usePlaceDetails";

// The automatic mock sends nothing, so the store holds only the answer that the test dispatches.
vi.mock("@/core/webService/taggedRequest");

it("fills every item at a coordinate from one answer, and asks only for what it lacks", async () => {
  const { store } = await startStore();
  const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
  const onFound = vi.fn();
  // One object serves as both the value and the coordinate, and stays the same across renders, so
  // no item asks twice.
  const show = (value: LocationContent) =>
    renderHook(() => usePlaceDetails(value, value, onFound), { wrapper }).result;
  const hall = { latitude: 3.1, longitude: 101.7 };
  const stored = { displayName: "The jetty" };

  const items = [
    hall,
    hall,
    { latitude: 0, longitude: 0 },
    { latitude: 1, longitude: 2, mapInfo: stored },
  ].map(show);
  await settled();
  // Stands for the server's answer. It fills both items already mounted at the hall, and the one
  // added next finds it in the cache.
  act(() => void store.dispatch(setPostMapLocationData(3.1, 101.7, { displayName: "The hall" })));
  items.push(show(hall));
  await settled();

  const place = { displayName: "The hall", placeName: "", city: "", country: "" };
  expect(items.map((item) => item.current)).toEqual([place, place, undefined, stored, place]);
  // One report for each of the three items at the hall. The stored place is shown but not
  // reported.
  expect(onFound.mock.calls).toEqual([[place], [place], [place]]);
  // The first two items mount before any answer, so each asks once. The others send nothing: 0, 0
  // counts as unset, the fourth has its place stored, and the last finds the cache filled.
  expect(vi.mocked(callPostLoginWithRedux).mock.calls.map(([, , body]) => body)).toMatchObject([hall, hall]);
});
