/*
 * Checks seller-only changes and the end of paging against the seeded items.
 */
import { expect, it } from "vitest";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";

const dev = serverPerTest();

it.each(["modifyMarketItem", "deleteMarketItem"])("keeps %s to the seller", async (operation) => {
  // The first seeded item is Amira's, so Ben must be refused before she succeeds.
  const item = { ...dev.server.state.marketItems[0] };
  expect(await dev.callAs(DEMO.ben, operation, item)).toMatchObject({ responseCode: 2 });
  expect(await dev.callAs(DEMO.amira, operation, item)).toMatchObject({ responseCode: 1 });
});

it("ends a list with an empty page", async () => {
  const list = (startIdx: number) =>
    dev.callAs(DEMO.ben, "listMarketItem", { categoryId: "", searchKey: "BIKE", startIdx });
  // Three seeded items carry the tag "bike"; the capitals in the key show that case is ignored.
  expect(await list(0)).toMatchObject({ items: { length: 3 }, nextStartIdx: 3 });
  expect(await list(3)).toMatchObject({ items: [], nextStartIdx: 3 });
});
