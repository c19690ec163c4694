import type { Area } from "./core/area";

/** Every area of the server. Seeds run in this order, so an area may build on those above it. */
export async function loadAreas(): Promise<Area[]> {
  const modules = await Promise.all([
    // One line for each area:
    import("./members/handlers"),
  ]);
  return modules.map(({ area }) => area);
}
