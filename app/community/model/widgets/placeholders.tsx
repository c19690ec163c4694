import { RowSkeleton } from "@/components/skeleton/RowSkeleton";
import { normalizePixel } from "@/core/look/metrics";

export const CommunityHeaderPlaceholder = () => <RowSkeleton picture={50} round lines={["100%", "70%"]} />;

/**
 * Brings no padding of its own, unlike `ListRowPlaceholder`, so the list around it has to.
 */
export const CommunityRowPlaceholder = () => (
  <RowSkeleton picture={70} lines={["80%", "60%"]} end={{ width: 40, height: 30 }} />
);

/** Stands in for a list of people or comments. */
export const ListRowPlaceholder = () => (
  <RowSkeleton
    picture={70}
    lines={["100%", "80%"]}
    end={{ width: 50, height: 30 }}
    style={{ padding: normalizePixel(20) }}
  />
);
