/*
 * Serves the marketplace calls from the one list `state.marketItems`, which listing, adding,
 * changing and deleting share. Lookups by id start from `visibleItems`, and `ownItem` adds the
 * seller check on top, so changing or deleting somebody else's held item ends at `found`, before
 * ownership is compared. Adding and modifying both take their fields from `readListing`, which
 * finishes its checks before the list is touched.
 */
import type { Area, MemberCall } from "../core/area";
import { pageSizeOf } from "../core/paging";
import { found, Refusal } from "../core/Refusal";
import { nextId } from "../core/state";
import { now } from "../core/time";
import { DEMO } from "../members/demoMembers";
import { pageUrl, withOrigin } from "../pages/demoPages";
import { CATEGORIES, type Item, itemToWire } from "./items";
import { seedMarketplace } from "./seed";

const PAGE_SIZE = 12;

/** Only the seller sees the items that are on hold. */
const visibleItems = ({ state, member }: MemberCall) =>
  state.marketItems.filter(({ createBy, status }) => status !== "P" || createBy === member.email);

const namedItem = (call: MemberCall) =>
  found(
    visibleItems(call).find(({ itemId }) => itemId === call.body.number("itemId")),
    "item",
  );

/**
 * Ownership is judged by the signed-in member's e-mail; a `createBy` sent in the body has no say.
 */
function ownItem(call: MemberCall) {
  const item = namedItem(call);
  if (item.createBy !== call.member.email) throw new Refusal("Only its seller can change an item.");
  return item;
}

/**
 * There are three kinds of request: `sellerId` wins over `action`, and only the plain search below
 * is paged and answers with `nextStartIdx`.
 */
function listMarketItem(call: MemberCall) {
  const { state, body } = call;
  const toWire = (items: Item[]) => items.map((item) => itemToWire(state, item));
  if (body.has("sellerId"))
    return { items: toWire(visibleItems(call).filter(({ createBy }) => createBy === body.text("sellerId"))) };
  // The presence of `action` is enough, its value is not read. The single item still travels in a
  // list.
  if (body.has("action")) return { items: toWire([namedItem(call)]) };

  // An empty key matches every item, since each string includes "". The description is not
  // searched.
  const searchKey = body.text("searchKey", "").trim().toLowerCase();
  const startIdx = body.number("startIdx");
  // Without a category each item is compared with its own `categoryId` and so passes. With 27
  // matches and pages of 12, the starts run 0, 12, 24, 27, and the page at 27 is empty.
  const page = visibleItems(call)
    .filter(({ categoryId }) => categoryId === body.number("categoryId", categoryId))
    .filter(({ name, tags }) => [name, ...tags].some((text) => text.toLowerCase().includes(searchKey)))
    .slice(startIdx, startIdx + pageSizeOf(state, PAGE_SIZE));
  // The app drops a page that does not advance, so the end is a page of its own, an empty one.
  return { items: toWire(page), nextStartIdx: startIdx + page.length };
}

async function readListing({ server, body }: MemberCall) {
  const images = body.texts("images");
  const stored = await Promise.all(images.map((name) => server.files.read(name)));
  // `every` holds for an empty list, so having no photos needs a test of its own.
  if (images.length === 0 || !stored.every(Boolean)) throw new Refusal("An item needs uploaded photos.");
  const amount = body.number("amount");
  const deliveryCharges = body.number("deliveryCharges", 0);
  if (amount < 0 || deliveryCharges < 0) throw new Refusal("A price cannot be negative.");
  const category = CATEGORIES.find(({ categoryId }) => categoryId === body.number("categoryId"));
  return {
    name: body.text("name"),
    amount,
    categoryId: found(category, "category").categoryId,
    description: body.text("description"),
    itemCondition: body.oneOf("itemCondition", ["N", "U"]),
    images,
    tags: body.texts("tags"),
    deliveryMethod: Number(body.oneOf("deliveryMethod", ["1", "2"])),
    deliveryCharges,
    meetupLocation: body.text("meetupLocation", ""),
    isAllowMobileNo: body.flag("isAllowMobileNo"),
  };
}

export const area: Area = {
  seed: seedMarketplace,
  profileSwitches: ({ server, member }) => ({
    show_plinkit: String(member.email === DEMO.amira),
    show_plinkit_url: withOrigin(pageUrl("partner-shop"), server.origin),
  }),
  postLogin: {
    listMarketItem,
    listMarketCategory: () => ({ categories: CATEGORIES }),
    async addMarketItem(call) {
      const { state, member } = call;
      const listing = await readListing(call);
      // The listing is complete by now, so a refused one uses up no id. `unshift` keeps the list
      // newest first.
      state.marketItems.unshift({
        ...listing,
        itemId: nextId(state),
        status: "A",
        createBy: member.email,
        createDt: now(),
      });
      return {};
    },
    async modifyMarketItem(call) {
      // `ownItem` runs before the photos are read, and the assignment waits for the whole listing.
      // Id, status, seller and creation time are not part of a listing and stay as they were.
      Object.assign(ownItem(call), await readListing(call));
      return {};
    },
    deleteMarketItem(call) {
      const item = ownItem(call);
      call.state.marketItems = call.state.marketItems.filter((other) => other !== item);
      return {};
    },
    storeUserStatistic({ state, member, body }) {
      state.userStatistics.push({
        action: body.text("action"),
        category: body.text("category"),
        marketplaceItemId: body.number("marketplaceItemId"),
        email: member.email,
      });
      return {};
    },
  },
};
