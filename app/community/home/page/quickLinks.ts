/*
 * Decides which shortcuts a community page shows and where each one leads. The general links
 * follow from the page's rights, and a second set of web links exists only for two configured
 * communities. Both come out as plain `QuickLink` values whose `open` does the navigation, so the
 * row that draws them needs to know nothing about rights or screens.
 */
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import type { IconName } from "@/components/Icon";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { sameId } from "@/core/json";
import { navigateToWebScreen } from "@/core/links/webScreen";
import { AppImages } from "@/core/look/AppImages";
import { settings } from "@/core/settings";
import { NavigationService } from "@/navigation/NavigationService";
import { type HomePage, shareCommunity } from "./homeActions";

export interface QuickLink {
  /** Not yet translated. Beside an `icon` only screen readers get it. */
  text: string;
  picture?: { img: number };
  icon?: IconName;
  showBadgeDot?: boolean;
  open(): void;
}

/**
 * The order of the array is the order on the page. A link that the rights rule out becomes `false`
 * in its place and is filtered out at the end.
 */
export function quickLinksOf({
  cmntId,
  community,
  rights,
}: Pick<HomePage, "cmntId" | "community" | "rights">): QuickLink[] {
  // Taken off the service as bare functions, so neither may rely on `this`.
  const { navigate, push } = NavigationService;
  const { canCreateSubCommunity } = rights;
  const links: (QuickLink | false)[] = [
    {
      text: "My Activity",
      icon: "person",
      // Passes the id that the page was opened for beside the record, which may carry another one.
      open: () => navigate("CommunityActivity", { cmntInfo: community, cmntId }),
    },
    rights.manages && {
      text: "Overview",
      icon: "stats-chart",
      showBadgeDot: (community.totalPendingPost ?? 0) > 0,
      open: () => navigate("CommunityOverview", { cmntInfo: community, cmntId }),
    },
    {
      text: "Sub community",
      picture: AppImages.icon_action_create_community,
      open: () => push("SubCommunity", { community, canCreateSubCommunity }),
    },
    rights.canWrite && {
      text: "Write Post",
      picture: AppImages.icon_action_write_post,
      // The session's flag is read on the press and not when the list is built, so a change in
      // between still counts.
      open: () =>
        push(AppSession.getInstance().hideCreatePostOverview ? "CreatePostV2" : "OverviewCreatePost", {
          cmnt: community,
        }),
    },
    canCreateSubCommunity && {
      text: "Create Sub Community",
      picture: AppImages.icon_action_subgroup,
      open: () => push("CreateSubCommunity", { cmnt: community }),
    },
    {
      text: "Events",
      picture: AppImages.icon_action_events,
      open: () => navigate("Event", { cmnt: community }),
    },
    rights.answersRequests && {
      text: "Community Follow Request",
      picture: AppImages.icon_action_list,
      // Uses the record's own id, unlike the activity and overview links.
      open: () => navigate("CommunityJoinRequestList", { cmntId: community.cmntId }),
    },
    rights.canShare && {
      text: "Share Community",
      picture: AppImages.icon_action_reject_post,
      open: () => shareCommunity(community),
    },
  ];
  // TypeScript infers a type guard from this comparison, so the result is `QuickLink[]`;
  // `filter(Boolean)` would leave `false` in the type.
  return links.filter((link) => link !== false);
}

/** The sites that two customers' communities link to. */
export function shortcutsOf({ cmntId, cmntTitle }: CommunityItem): QuickLink[] {
  // The same text serves as the button's text and, untranslated, as the web screen's title. A
  // community without a title sends an empty one.
  const site = (text: string, picture: QuickLink["picture"], webUrl: string): QuickLink => ({
    text,
    picture,
    open: () =>
      navigateToWebScreen({
        currentCommunityId: String(cmntId),
        currentCommunityTitle: cmntTitle ?? "",
        webUrl,
        webTitle: text,
      }),
  });
  const sites = settings.shortcutSites;
  // Both the id and the switch must match. With the switch off, the community falls through to the
  // empty list at the end.
  if (sameId(cmntId, Constant.VIVER_CMNT_ID) && Constant.SHOW_2ND_ROW_ACTION_BTNS)
    return [
      site("Al Quran", AppImages.AlQuran, sites.quran),
      site("Masjid", AppImages.Masjid, sites.mosques),
      site("Solat & Qibla", AppImages.Solat_Qibla, sites.prayerTimes),
    ];
  if (sameId(cmntId, Constant.KBRU_STUDENT_LIFE_CMNT_ID) && Constant.SHOW_KBRU_SHORTCUT_BUTTON)
    return [
      site("KOVA", AppImages.KBRU_KOVA, sites.studentPortal),
      site("CMS", AppImages.KBRU_CMS, sites.contentPortal),
    ];
  return [];
}
