/*
 * Defines the shortcuts of the home feed as plain data: a label, a picture and what opening does.
 * The entries are built once, when the module loads, while session values and the translated
 * titles of the opened screens are looked up inside `open`, at the moment of the press. Two
 * exported lists arrange the same basic entries, one of them with partner pages added.
 */
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { navigateToWebScreen } from "@/core/links/webScreen";
import { AppImages } from "@/core/look/AppImages";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import { share } from "@/platform/share";

/**
 * Declares this profile field beside the link that uses it; the merge affects types only.
 */
declare module "@/core/user/UserProfileInfo" {
  interface UserProfileInfo {
    inviteFriendContent?: string | null;
  }
}

interface QuickLink {
  /** Not yet translated. */
  label: string;
  picture: number;
  open(): unknown;
}

/**
 * A function and not a constant, so the session is not touched while the module loads.
 */
const session = () => AppSession.getInstance();

/**
 * Prefers the community of the member's theme, then the session's cached one, and ends with an
 * empty text. `??` moves on only for null or undefined, so an id of 0 would be kept.
 */
const homeCommunityId = () =>
  session().userInfo?.myTheme?.cmntId ?? session().personalisedCommunityInfoCache.cmntId ?? "";

const writePost: QuickLink = {
  label: "Write Post",
  picture: AppImages.icon_action_write_post.img,
  // The session flag skips the overview and goes straight to the post editor.
  open: () =>
    NavigationService.navigate(session().hideCreatePostOverview ? "CreatePostV2" : "OverviewCreatePost", {}),
};

const createCommunity: QuickLink = {
  label: "Create Community",
  picture: AppImages.icon_action_create_community.img,
  open: () =>
    NavigationService.navigate("CreateCommunity", { getSetting: {}, userProfile: {}, getType: "create" }),
};

const personalLinks: QuickLink[] = [
  {
    label: "My Post",
    picture: AppImages.icon_action_my_post.img,
    open: () =>
      NavigationService.navigate("HomePostList", { title: translate("My Post"), cmntId: homeCommunityId() }),
  },
  {
    label: "Favourite Post",
    picture: AppImages.icon_action_saved_post.img,
    open: () =>
      NavigationService.navigate("HomeFavPostList", {
        title: translate("Favourite Post"),
        cmntId: homeCommunityId(),
        isFavourite: true,
      }),
  },
  {
    label: "Invite Friends",
    picture: AppImages.icon_action_invite.img,
    open: () =>
      share.text({ title: translate("zarnel"), message: session().userInfo?.inviteFriendContent ?? "" }),
  },
];

/** Does nothing while the profile's switch holds no address. */
const partnerPage = (label: string, addressSwitch: string): QuickLink => ({
  label,
  picture: AppImages.icon_action_write_post.img,
  // The address is read from the profile at each press, so a changed setting takes effect without
  // rebuilding the lists.
  open: () =>
    navigateToWebScreen({
      currentCommunityId: "",
      webUrl: getUserProfileConfigListValueWith(addressSwitch),
      webTitle: `${translate("Create")} ${label}`,
      hideTopBar: true,
    }),
});

export const STANDARD_LINKS = [writePost, ...personalLinks, createCommunity];

/**
 * The order here is the order on screen. The personal links move behind the partner pages, giving
 * eight links against the standard five.
 */
export const ASSISTANT_LINKS = [
  writePost,
  createCommunity,
  partnerPage("To Do", Constant.TO_DO_URL),
  partnerPage("Note", Constant.NOTE_URL),
  partnerPage("Quick Voice Note", Constant.QVN_URL),
  ...personalLinks,
];
