/*
 * Checks over a running server that cards stay with their owner and that attendance needs the
 * member's token.
 */
import { expect, it } from "vitest";
import { DEMO } from "../members/demoMembers";
import { serverPerTest } from "../testClient";

const api = serverPerTest();

it("keeps a member's cards from everybody else", async () => {
  const list = async (email: string) =>
    (await api.callAs(email, "listBusinessCard", { id: 1 })).businessCardList;
  const before = await list(DEMO.amira);
  // Id 1 is Amira's seeded card, so both of Ben's calls must miss it and leave her list as it was.
  await api.callAs(DEMO.ben, "editBusinessCard", { businessCard: { id: 1, type: 1, name: "Ben" } });
  await api.callAs(DEMO.ben, "deleteBusinessCard", { id: 1 });
  expect(before).toHaveLength(1);
  expect([await list(DEMO.amira), await list(DEMO.ben)]).toEqual([before, []]);
});

it("records no attendance without the member's token, and shows its sample codes", async () => {
  // LQR data needs no deciphering, so the token x is what this request fails on.
  const call = await fetch(`${api.server.origin}/QR?type=LQR&uid=${DEMO.amira}&token=x&data=LQR:*:0`);
  expect([call.status, api.server.state.attendance]).toEqual([401, []]);
  const page = await fetch(`${api.server.origin}/dev/codes`);
  expect(await page.text()).toContain('src="data:image/png');
});
