/*
 * Wraps a floating button whose visibility and address are both read from the member's profile
 * settings at each render.
 */
import { FloatingButton, TAB_ROOT_AREA } from "@/components/buttons/FloatingButton";
import { Constant } from "@/core/Constant";
import { AppImages } from "@/core/look/AppImages";
import { ScreenMetrics } from "@/core/look/metrics";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";

/**
 * Read once at load. On a width of 360 the button starts at about 284, from 360 / 2.2 + 360 / 3.
 */
const { screenWidth } = ScreenMetrics;

/** Opens the partner's site, for members whose profile switches it on. */
export function PartnerShortcut({ color }: { color: string }) {
  // Also decides visibility: a shortcut that is switched on but has no address stays hidden.
  const url = getUserProfileConfigListValueWith("show_plinkit_url");
  return (
    <FloatingButton
      hide={getUserProfileConfigListValueWith("show_plinkit") !== "true" || !url}
      label={Constant.TITLE_PLINKIT}
      picture={AppImages.icon_fab_plinkit.img}
      color={color}
      size={55}
      startLeft={screenWidth / 2.2 + screenWidth / 3}
      area={TAB_ROOT_AREA}
      onPress={() => NavigationService.navigate("WebViewScreen", { title: Constant.TITLE_PLINKIT, url })}
    />
  );
}
