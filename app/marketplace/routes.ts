import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";

interface ItemParams {
  isEditable?: boolean;
  myEmail?: string;
  /** Told the outcome once the screen has gone back. */
  callback?: (outcome: { shouldRefresh: boolean }) => void;
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    MarketPlace: { searchKeyword?: string; backButton?: boolean } | undefined;
    MarketPlaceItemDetails: ItemParams & { itemId: number | string; from?: string };
    MarketPlaceSell: (ItemParams & { itemId?: number | string; marketItem?: object }) | undefined;
  }
}

export const marketplaceScreens = {
  MarketPlace: () => PendingScreen,
  MarketPlaceItemDetails: () => PendingScreen,
  MarketPlaceSell: () => PendingScreen,
} satisfies ScreenTable;
