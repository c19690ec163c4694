/*
 * Shows the path from the top community to the current one as a scrolling row of names with
 * chevrons between them. A tap on a name either goes back or looks the community up by its id and
 * pushes its home screen. The lookup takes time, so its result is used only if the user has not
 * moved on meanwhile.
 */
import { Fragment } from "react";
import { ScrollView, type StyleProp, StyleSheet, type TextStyle } from "react-native";
import type { Breadcrumb } from "@/community/model/CommunityInfoBean";
import { lookUpCommunity } from "@/community/model/searchCommunities";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import { Icon } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";

/** Ways in after which the community is not the screen below, so that going back would miss it. */
const FROM_ELSEWHERE = [
  "Home",
  "CommunityNotification",
  "Notifications",
  "TapNotification",
  "HomePostList",
  "DeepLinking",
  "CommunityHome",
];

interface CommunityBreadcrumbsProps {
  /** From the top community down to the current one. */
  communityTitles: readonly Breadcrumb[];
  /** How the hosting screen was opened. */
  isFrom?: string;
  /** In design units. */
  iconSize?: number;
  textStyles?: StyleProp<TextStyle>;
  /**
   * Makes the current community's name plain text in effect; the names above it can still be
   * pressed.
   */
  disableTouchForLastItem?: boolean;
}

export function CommunityBreadcrumbs({
  communityTitles,
  isFrom = "",
  iconSize = 16,
  textStyles,
  disableTouchForLastItem,
}: CommunityBreadcrumbsProps) {
  const isMounted = useIsMounted();
  // Must stay below `useIsMounted`, as hooks have to run in the same order on every render.
  if (communityTitles.length === 0) return null;

  async function open({ id }: Breadcrumb, isLast: boolean) {
    // The last name with `isFrom` "Home" pushes the community, while with the default "" it goes
    // back.
    if (isLast && !FROM_ELSEWHERE.includes(isFrom)) return NavigationService.goBack();
    // Taken before the wait, so that it refers to the screen on which the tap happened.
    const isStillHere = NavigationService.whileHere();
    const cmntInfo = await lookUpCommunity(id);
    // A failed lookup gives no community and leaves the user where they are. The other two checks
    // keep a late answer from pushing a screen over another one.
    if (cmntInfo && isMounted() && isStillHere())
      NavigationService.push("CommunityHome", { cmntInfo, logo: cmntInfo.logo });
  }

  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.path}
    >
      {communityTitles.map((crumb) => {
        // Compares the objects themselves, not their ids. Three crumbs give two chevrons, none
        // after the last.
        const isLast = crumb === communityTitles.at(-1);
        return (
          <Fragment key={crumb.id}>
            <Touchable
              hitSlop={8}
              disabled={isLast && disableTouchForLastItem}
              onPress={() => open(crumb, isLast)}
            >
              <AppText font="bold" size={13} color={Palette.color.COLOR_GREY} style={textStyles}>
                {crumb.name}
              </AppText>
            </Touchable>
            {!isLast && <Icon name="chevron-forward" size={iconSize} color={Palette.color.COLOR_GREY} />}
          </Fragment>
        );
      })}
    </ScrollView>
  );
}

/**
 * Without `flexGrow: 0` the scroll view would take up spare height in its parent.
 */
const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  path: { alignItems: "center", gap: normalizePixel(3) },
});
