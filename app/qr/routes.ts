/*
 * Registers the routes of this feature with the navigation: their parameters, what makes two
 * visits the same record, and how each screen is loaded. The parameter types are merged into the
 * shared RouteParams interface, and qrRecords derives its identities from those same parameters.
 * The screen and tab tables hold loader functions instead of components, so a screen's module is
 * first required when its loader runs. A new route needs its name spelled alike in each table it
 * joins.
 */
import type { ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords, sameIds } from "@/navigation/sameRecord";
import type { BusinessCardBean, OnCardAdded } from "./cards/BusinessCardBean";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    Sirenta: undefined;
    AddSirentaContact: undefined;
    /**
     * Identity rests on openFrom alone, so two visits that differ just in headerTitle count as the
     * same record.
     */
    QRScanner: { openFrom: number; headerTitle?: string };
    MyQRScreen: undefined;
    BusinessCard:
      | {
          businessCardAddedDetails?: BusinessCardBean;
          fromLandingScreen?: boolean;
          selectedTab?: number;
          shouldGoToDetailsPage?: boolean;
        }
      | undefined;
    /**
     * Without businessCardDetails the form is for a new card. Its identity is then "new" plus
     * "own" or "collected", so a blank form with isMyCard set gives ["new", "own"] and stays apart
     * from a blank one for a collected card.
     */
    AddEditBusinessCard: {
      businessCardDetails?: BusinessCardBean;
      fromCardDetailsScreen?: boolean;
      isEdit?: boolean;
      isMyCard?: boolean;
      onSuccess?: OnCardAdded;
    };
    BusinessCardDetails: { businessCardDetails: BusinessCardBean; isMyCard?: boolean };
    ShareBusinessCard: { businessCardDetails?: BusinessCardBean } | undefined;
    ScanVcardQR: { onSuccess?: OnCardAdded } | undefined;
  }
}

/** What one record is for each route. */
export const qrRecords = {
  QRScanner: sameIds(({ openFrom }) => [openFrom]),
  BusinessCard: onlyOne,
  AddEditBusinessCard: sameIds(({ businessCardDetails, isMyCard }) => [
    businessCardDetails?.id ?? "new",
    isMyCard ? "own" : "collected",
  ]),
  BusinessCardDetails: sameIds(({ businessCardDetails }) => [businessCardDetails.id]),
  ShareBusinessCard: sameIds(({ businessCardDetails }) => [businessCardDetails?.id]),
  ScanVcardQR: onlyOne,
} satisfies Partial<SameRecords>;

/**
 * The typeof import casts exist for the type checker and load nothing at run time. They are not
 * compared with the path given to require, so both paths in an entry must be changed together.
 */
export const qrScreens = {
  Sirenta: () =>
    (require("./sirenta/SirentaScreen") as typeof import("./sirenta/SirentaScreen")).SirentaScreen,
  AddSirentaContact: () =>
    (require("./sirenta/AddSirentaContactScreen") as typeof import("./sirenta/AddSirentaContactScreen"))
      .AddSirentaContactScreen,
  QRScanner: () =>
    (require("./screens/QRScannerScreen") as typeof import("./screens/QRScannerScreen")).QRScannerScreen,
  MyQRScreen: () => (require("./myCode/MyQRScreen") as typeof import("./myCode/MyQRScreen")).MyQRScreen,
  BusinessCard: () =>
    (require("./cards/BusinessCardScreen") as typeof import("./cards/BusinessCardScreen")).BusinessCardScreen,
  AddEditBusinessCard: () =>
    (require("./cards/AddEditBusinessCardScreen") as typeof import("./cards/AddEditBusinessCardScreen"))
      .AddEditBusinessCardScreen,
  BusinessCardDetails: () =>
    (require("./cards/BusinessCardDetailsScreen") as typeof import("./cards/BusinessCardDetailsScreen"))
      .BusinessCardDetailsScreen,
  ShareBusinessCard: () =>
    (require("./cards/ShareBusinessCardScreen") as typeof import("./cards/ShareBusinessCardScreen"))
      .ShareBusinessCardScreen,
  ScanVcardQR: () =>
    (require("./cards/ScanVcardQRScreen") as typeof import("./cards/ScanVcardQRScreen")).ScanVcardQRScreen,
} satisfies ScreenTable;

/** What the tab host shows of this feature. */
export const qrTabs = {
  ScanPramb: () =>
    (require("./screens/ScanPrambTab") as typeof import("./screens/ScanPrambTab")).ScanPrambTab,
} satisfies ScreenTable;
