import type { Area } from "./core/area";

/** Every area of the server. Seeds run in this order, so an area may build on those above it. */
export async function loadAreas(): Promise<Area[]> {
  const modules = await Promise.all([
    // One line for each area:
    import("./pictures/handlers"),
    import("./pages/handlers"),
    import("./members/handlers"),
    import("./community/handlers"),
    import("./posts/handlers"),
    import("./landing/handlers"),
  ]);
  return modules.map(({ area }) => area);
}
