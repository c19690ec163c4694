import type { State } from "../core/state";
import { ago, DAY } from "../core/time";
import { DEMO } from "../members/demoMembers";
import { type Scene, scenePicture } from "../pictures/names";

const LISTINGS: [seller: string, name: string, amount: number, scene: Scene, description: string][] = [
  [DEMO.amira, "City bicycle", 380, "bicycle", "Seven gears, new tyres and a basket. Serviced last month."],
  [DEMO.amira, "Box of novels", 45.5, "books", "Twenty paperbacks in good shape, read once."],
  [DEMO.ben, "Espresso machine", 1250, "coffee", "Comes with a grinder and two cups."],
];

export function seedMarketplace(state: State) {
  state.marketItems = LISTINGS.map(([createBy, name, amount, scene, description], index) => ({
    itemId: index + 1,
    name,
    amount,
    description,
    status: "A",
    itemCondition: "U",
    images: [scenePicture(scene, index)],
    createBy,
    createDt: ago((index + 1) * DAY),
  }));
}
