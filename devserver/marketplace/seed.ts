/*
 * Fills the marketplace with demo items by turning each row of `LISTINGS` into a full `Item`. A
 * row gives what differs from item to item, `seedMarketplace` supplies the defaults, and the row's
 * optional last entry overrides them. Sellers are stored as e-mail addresses and looked up only
 * when an item is sent, so the members need not be seeded first.
 */
import type { State } from "../core/state";
import { ago, HOUR } from "../core/time";
import { DEMO } from "../members/demoMembers";
import { type Scene, scenePicture } from "../pictures/names";
import type { Item } from "./items";

const { amira, ben, farid } = DEMO;
/**
 * These are `categoryId` values, which are positions in `CATEGORIES` counted from 1: food is the
 * seventh name, property the fifteenth. They must move along if that list is reordered.
 */
const [food, household, toys, books, sports, other, property] = [7, 8, 11, 12, 13, 14, 15];

/**
 * One row of the table. `seller` has to be a member's e-mail address, or the item is sent without
 * a name and picture. `more` replaces whole fields: tags given there stand instead of the default
 * tag, not beside it.
 */
type Listing = [
  seller: string,
  name: string,
  amount: number,
  categoryId: number,
  scene: Scene,
  description: string,
  more?: Partial<Item>,
];

// biome-ignore format: a table reads better in rows
const LISTINGS: Listing[] = [
  [amira, "City bicycle", 380, sports, "bicycle", "Seven gears, new tyres and a basket. Serviced last month.", { tags: ["bike", "commute"] }],
  [amira, "Box of novels", 45.5, books, "books", "Twenty paperbacks in good shape, read once."],
  [ben, "Espresso machine", 1250, household, "coffee", "<p>Comes with a <b>grinder</b> and two cups.</p><p>Descaled every month. Come and try a cup first.</p>"],
  [farid, "Acoustic guitar", 420, other, "music", "Spruce top, fresh strings and a padded bag."],
  [farid, "Noodle kit for four", 28, food, "noodles", "Hand-pulled noodles, broth and chilli oil. Keeps for three days.", { itemCondition: "N" }],
  [ben, "Herb seedlings", 0, household, "garden", "Basil, mint and pandan, free to a sunny window.", { itemCondition: "N" }],
  [farid, "Two-person tent", 190, sports, "forest", "Three trips old and still dry inside."],
  [ben, "Lakeside cabin, weekly", 1400, property, "lake", "Sleeps four, with its own jetty."],
  [farid, "Beach umbrella", 35, sports, "beach", "Two metres across, with a sand anchor."],
  [ben, "Mountain print, framed", 85, household, "mountains", "A2, in an oak frame.", { itemCondition: "N" }],
  [farid, "Market stall canopy", 260, other, "market", "Three by three metres. Up in five minutes."],
  [ben, "Skyline jigsaw", 22, toys, "city", "A thousand pieces, all counted."],
  [farid, "Racing bicycle", 2150, sports, "bicycle", "Aluminium frame, size 54.", { tags: ["bike", "road"] }],
  [ben, "Cookery books", 60, books, "books", "Six hardbacks with only a few sauce stains."],
  [farid, "House-roasted beans", 38, food, "coffee", "500 g, roasted on Monday.", { itemCondition: "N" }],
  [ben, "Inflatable kayak", 540, sports, "lake", "With a pump and two paddles."],
  [farid, "Ukulele", 75, other, "music", "Concert size. Stays in tune.", { status: "O" }],
  [ben, "Raised planter", 110, household, "garden", "Cedar, one metre long."],
  [farid, "Trail guide set", 30, books, "mountains", "Forty walks with fold-out maps."],
  [ben, "Hammock", 48, sports, "forest", "Straps included."],
  [farid, "Studio near the station", 1100, property, "city", "Furnished. The price is for a month."],
  [ben, "Noodle bowls, set of six", 42, household, "noodles", "Hand-painted stoneware.", { itemCondition: "N" }],
  [farid, "Sandcastle set", 12, toys, "beach", "Buckets, spades and a very good rake."],
  [ben, "Child's first bicycle", 95, toys, "bicycle", "Outgrown. Stabilisers included.", { tags: ["bike", "kids"] }],
  [farid, "Weekly fruit box", 55, food, "market", "Whatever is best that morning.", { itemCondition: "N" }],
  [ben, "Atlas of the world", 40, books, "books", "Large, heavy and almost up to date."],
  [farid, "Pour-over set", 68, household, "coffee", "Dripper, kettle and a hundred filters."],
];

/** Every item has three photos. Ben meets his buyers and takes calls; the others post their items. */
export function seedMarketplace(state: State) {
  // Both lists are replaced, not extended, so seeding again starts from the same items and drops
  // earlier statistics.
  state.userStatistics = [];
  // The row's position sets id, age and photos. Row 0 gets id 1, is 9 hours old and shows shots 0,
  // 1 and 2 of its scene; row 1 gets id 2, is 18 hours old and shows shots 1, 2 and 3. Ages grow
  // down the table, which gives the newest-first order that the state expects. `more` is spread
  // last so that it can override any default, such as the status "O" of the ukulele. The tests
  // rely on Amira's row being first and on three rows tagged "bike".
  state.marketItems = LISTINGS.map(
    ([createBy, name, amount, categoryId, scene, description, more], index) => ({
      itemId: index + 1,
      name,
      amount,
      categoryId,
      description,
      status: "A",
      itemCondition: "U",
      images: [0, 1, 2].map((shot) => scenePicture(scene, index + shot)),
      tags: [scene],
      ...(createBy === ben
        ? { deliveryMethod: 1, deliveryCharges: 0, meetupLocation: "Lakeside community hall" }
        : { deliveryMethod: 2, deliveryCharges: 8, meetupLocation: "" }),
      isAllowMobileNo: createBy === ben,
      createBy,
      createDt: ago((index + 1) * 9 * HOUR),
      ...more,
    }),
  );
}
