/*
 * Builds the list of tiles for the menu's grid, each with its title, picture, colours and
 * launcher. MenuScreen asks for the list when it renders, so the titles that go through translate
 * are looked up then and not once at load.
 */
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { Palette } from "@/core/look/Palette";
import {
  checkScanQR,
  proceedBusinessCard,
  proceedMarketplace,
  proceedMyQR,
  proceedPrambApp,
} from "./launchers";

export interface Feature {
  title: string;
  /**
   * A number, as React Native gives for an image bundled with the app.
   */
  picture: number;
  /**
   * A fixed pair with the top colour first, since LinearGradient runs from top to bottom by
   * default.
   */
  gradient: readonly [top: string, bottom: string];
  /**
   * The unknown result lets plain and async launchers fit alike; callers can't rely on what comes
   * back.
   */
  open(): unknown;
}

const { color } = Palette;

/** Every member sees the same tiles: the launchers decide what a tap does. */
export const featureTiles = (): Feature[] => [
  {
    title: "My QR",
    picture: AppImages.featureMyQR.img,
    gradient: [color.COLOR_FEATURE_5_TOP, color.COLOR_FEATURE_5_BOTTOM],
    open: proceedMyQR,
  },
  {
    title: "Scan QR",
    picture: AppImages.featureScanQR.img,
    gradient: [color.COLOR_FEATURE_2_TOP, color.COLOR_FEATURE_2_BOTTOM],
    open: checkScanQR,
  },
  {
    title: "Marketplace",
    picture: AppImages.featureMarketplace.img,
    gradient: [color.COLOR_FEATURE_1_TOP, color.COLOR_FEATURE_1_BOTTOM],
    open: proceedMarketplace,
  },
  {
    title: Constant.SHOW_GT_LIST_ADV ? "Peblo" : "Pramb Store",
    picture: AppImages.featurePrambApp.img,
    gradient: [color.COLOR_FEATURE_4_TOP, color.COLOR_FEATURE_4_BOTTOM],
    open: proceedPrambApp,
  },
  {
    title: translate("Business Card"),
    picture: AppImages.featureBusinessCard.img,
    gradient: [color.COLOR_FEATURE_BUSINESS_CARD_TOP, color.COLOR_FEATURE_BUSINESS_CARD_BOTTOM],
    open: proceedBusinessCard,
  },
];
