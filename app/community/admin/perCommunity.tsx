import type { ComponentType } from "react";
import type { CommunityParams } from "@/community/model/CommunityParams";

/**
 * A screen that starts afresh for each community. Navigating to an open route only swaps its parameters,
 * and the last community's values would otherwise be shown for the new one, and saved over it.
 */
export const perCommunity = (Screen: ComponentType<CommunityParams>) =>
  function CommunityScreen({ route: { params } }: { route: { params: CommunityParams } }) {
    return <Screen key={params.cmntId} {...params} />;
  };
