import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { itemChanges } from "@/marketplace/itemChanges";
import type { RouteParams } from "@/navigation/routeParams";
import { files } from "@/platform/files";
import { setNetwork } from "@/platform/network";
import { DEMO } from "../../../devserver/members/demoMembers";
import { scenePicture } from "../../../devserver/pictures/names";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { overlayChanges, pressInAlert } from "../../../test/sheetAndAlerts";
import type { ListingDraft } from "./ListingDraft";
import { useSellForm } from "./useSellForm";

const focus = vi.hoisted(() => ({ regain: () => {} }));
vi.mock("@/components/hooks/useOnFocus", async (load) => {
  const { useOnFocus } = await load<typeof import("@/components/hooks/useOnFocus")>();
  return {
    useOnFocus(action: () => void) {
      focus.regain = action;
      useOnFocus(action);
    },
  };
});

addPageForHooks();
const app = setUpApp();
beforeEach(async () => void (await app.signIn(DEMO.amira)));

const STORED = scenePicture("lake");
const ERROR = "Encounter error, please try again later.";
const marketItem = {
  name: " Canoe ",
  amount: 12.5,
  categoryId: 13,
  itemCondition: "U",
  description: "Red",
  tags: ["boat"],
  images: [STORED],
  deliveryMethod: 1,
  deliveryCharges: 8,
  meetupLocation: "Jetty",
};
const editing = { isEditable: true, itemId: "1", marketItem };

async function newPhoto(name: string) {
  const path = `/cache/${name}.gif`;
  await files.writeBase64(path, btoa(name));
  return { path, type: "image/gif" };
}

async function openForm(params: RouteParams["MarketPlaceSell"], fields: Partial<ListingDraft> = {}) {
  const changedBefore = itemChanges.lastWrittenAt();
  const { result } = renderHook(() => useSellForm(params));
  await vi.waitFor(() => expect(result.current.categories).toBeDefined());
  act(() => result.current.change(fields));
  const isNoted = () => itemChanges.lastWrittenAt() > changedBefore;
  return { result, isNoted, submit: () => result.current.submit() };
}

const bodies = async (operation: string) =>
  (await app.server.control.requests(operation)).map(({ body }) => body);

it.each([
  [{}, "Photo,Title,Description,Category,Condition,Tags"],
  [{ ...editing, marketItem: { ...marketItem, categoryId: 77, itemCondition: "X" } }, "Category,Condition"],
  // Some servers give an id as a number here and as a text there.
  [{ ...editing, marketItem: { ...marketItem, categoryId: "13" as never, itemCondition: "X" } }, "Condition"],
])("lists what is missing", async (params, missing) => {
  await (await openForm(params)).submit();
  expect(app.alerts().map(({ message }) => message)).toEqual([
    ["Please enter:", ...missing.split(",")].join("\n - "),
  ]);
});

it("keeps the changed photos and category when the focus returns", async () => {
  const { result } = await openForm(editing, { photos: [], inputCategory: 7 });
  await act(async () => focus.regain());
  expect(await bodies("listMarketCategory")).toHaveLength(2);
  expect(result.current.draft).toMatchObject({ photos: [], inputCategory: 7 });
});

it("asks before it adds a free item", async () => {
  const { submit, isNoted } = await openForm(
    {},
    {
      photos: [STORED],
      inputTitle: "Mint",
      inputDescription: "Fresh",
      inputCategory: 7,
      inputCondition: "N",
      inputTags: ["herb"],
      tagText: " left without a comma",
      inputMeetUpLocation: "Hidden",
    },
  );
  await submit();
  expect([app.alerts()[0]?.message, await bodies("addMarketItem")]).toEqual([
    "Continue to publish item with RM 0.00?",
    [],
  ]);
  await pressInAlert(app.alerts(), "Publish");
  const [body] = await bodies("addMarketItem");
  expect(body).toMatchObject({
    amount: 0,
    categoryId: 7,
    description: "Fresh",
    images: [STORED],
    isAllowMobileNo: false,
    itemCondition: "N",
    name: "Mint",
    tags: ["herb", "left without a comma"],
    deliveryMethod: 2,
    deliveryCharges: 0,
    meetupLocation: "",
  });
  expect(body).not.toHaveProperty("itemId");
  expect(isNoted()).toBe(true);
});

it("sends an edit once and whole, its photos in order, under one overlay", async () => {
  const { submit } = await openForm(editing, {
    photos: [await newPhoto("slow"), STORED, await newPhoto("quick")],
  });
  await app.server.control.delayNext("upload", 100);
  await Promise.all([submit(), submit()]);

  const { images = [] } = app.server.state.marketItems[0] ?? {};
  expect(await bodies("modifyMarketItem")).toMatchObject([
    { ...marketItem, images, itemId: "1", deliveryCharges: "", isAllowMobileNo: false },
  ]);
  const content = async (name = "") => new TextDecoder().decode(await app.server.files.read(name));
  expect([await content(images[0]), images[1], await content(images[2])]).toEqual(["slow", STORED, "quick"]);
  expect(await bodies("upload")).toHaveLength(2);
  expect(overlayChanges(app.actions)).toEqual([true, false]);
});

it.each([
  ["a refused upload", () => app.server.control.failNext("upload", "Disk full"), [ERROR], 0],
  ["an unreadable photo", () => files.remove("/cache/new.gif"), [ERROR], 0],
  ["a refused save", () => app.server.control.failNext("modifyMarketItem", "Not today."), ["Not today."], 1],
  ["a lost network", () => setNetwork("none"), [], 0],
])("keeps the form after %s", async (_, spoil, alerts, requests) => {
  const { result, submit, isNoted } = await openForm(editing, {
    photos: [STORED, await newPhoto("new")],
  });
  const { draft } = result.current;
  await spoil();
  await submit();
  expect(app.alerts().map(({ message }) => message)).toEqual(alerts);
  expect(await bodies("modifyMarketItem")).toHaveLength(requests);
  expect([result.current.draft, overlayChanges(app.actions), isNoted()]).toEqual([
    draft,
    [true, false],
    false,
  ]);
});
