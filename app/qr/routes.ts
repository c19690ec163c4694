import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Sirenta: undefined;
    AddSirentaContact: undefined;
    QRScanner: { openFrom: number; headerTitle?: string };
    MyQRScreen: undefined;
    BusinessCard:
      | {
          businessCardAddedDetails?: object;
          fromLandingScreen?: boolean;
          selectedTab?: number;
          shouldGoToDetailsPage?: boolean;
        }
      | undefined;
    AddEditBusinessCard: {
      businessCardDetails?: object;
      fromCardDetailsScreen?: boolean;
      isEdit?: boolean;
      isMyCard?: boolean;
      onSuccess?: () => void;
    };
    BusinessCardDetails: { businessCardDetails: object; isMyCard?: boolean };
    ShareBusinessCard: { businessCardDetails: object };
    ScanVcardQR: { onSuccess?: () => void } | undefined;
  }
}

export const qrScreens = {
  Sirenta: () => PendingScreen,
  AddSirentaContact: () => PendingScreen,
  QRScanner: () => PendingScreen,
  MyQRScreen: () => PendingScreen,
  BusinessCard: () => PendingScreen,
  AddEditBusinessCard: () => PendingScreen,
  BusinessCardDetails: () => PendingScreen,
  ShareBusinessCard: () => PendingScreen,
  ScanVcardQR: () => PendingScreen,
} satisfies ScreenTable;

/** What the tab host shows of this feature. */
export const qrTabs = {
  ScanPramb: () => PendingScreen,
} satisfies ScreenTable;
