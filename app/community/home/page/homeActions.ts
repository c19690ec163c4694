/*
 * Carries out what the header of a community page offers: joining, leaving, sharing, deleting, and
 * viewing or changing the logo and cover. Menus are built from the page's rights and shown through
 * `offer`, which runs the chosen action in the background. Actions that change the page do so
 * through the `update`, `reload` and `leave` that the page hands in, so nothing here holds state
 * of its own.
 */
import { saveCommunity } from "@/community/admin/CommunityRequestBean";
import { storeLogo } from "@/community/admin/storeLogo";
import { pressFollow } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges } from "@/community/model/communityChanges";
import { askToDeleteCommunity } from "@/community/model/deleteCommunity";
import { unfollowCommunity } from "@/community/model/unfollowCommunity";
import { showActionSheet } from "@/core/actionSheet";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { shareOwnLink } from "@/core/links/shareOwnLink";
import { choosePicture, chosenPictureUri } from "@/core/media/choosePicture";
import { inputGallery } from "@/core/media/pickMedia";
import { NavigationService } from "@/navigation/NavigationService";
import {
  type HomeRights,
  type HomeState,
  type MenuEntry,
  menuEntries,
  needsJoinRequest,
  withRecord,
} from "./homeState";

/** The community page as its header's controls see it. */
export interface HomePage extends HomeState {
  /** What the page was opened for. The server may describe it under another id. */
  cmntId?: number;
  /**
   * Belongs to the state that this page object was built from. A menu opened from an older object
   * keeps that object's rights.
   */
  rights: HomeRights;
  /**
   * Takes a function of the current state, so that a change made after an `await` builds on
   * whatever has loaded meanwhile.
   */
  update(change: (state: HomeState) => HomeState): void;
  reload(): void;
  /** Does nothing once the page has closed. */
  leave(): void;
}

type ViewPicture = (address: string | null | undefined) => void;

const MAX_COVER_SIDE = 1000;

/**
 * Shows no sheet for an empty list. The untranslated text also names the background action and
 * picks the destructive style, so renaming an entry must be done in both places.
 */
function offer(entries: [text: string, action: () => unknown][]) {
  if (entries.length === 0) return;
  showActionSheet({
    title: translate("Please select an action"),
    options: entries.map(([text, action]) => ({
      text: translate(text),
      destructive: text === "Delete Community" || text === "Unfollow Community",
      onPress: () => inBackground(text, action),
    })),
  });
}

export const logoAddress = ({ community, logoChoice }: HomeState) =>
  chosenPictureUri(logoChoice, getMediaURL(community.logo));

export const shareCommunity = ({ uuid }: CommunityItem) =>
  shareOwnLink(Constant.ZR_CUSTOM_URL.communityIdentifier, uuid);

export function joinCommunity({ community, update, reload }: HomePage): void {
  pressFollow(community, {
    isPrivate: needsJoinRequest,
    // A mere request leaves the new standing for the server to tell, hence the reload. Any other
    // outcome is merged from `communityChanges` without a load.
    onChanged(outcome) {
      if (outcome === "requested") return reload();
      update((state) => withRecord(state, communityChanges.shown(state.community)));
    },
  });
}

async function unfollow({ community, update, leave }: HomePage) {
  if (!(await unfollowCommunity(community))) return;
  if (community.privacy === "PRIVATE") leave();
  else update((state) => withRecord(state, communityChanges.shown(state.community)));
}

/**
 * The record type demands an action for every `MenuEntry`, while the rights choose which appear
 * and in what order. Deleting puts the id that the page was opened for over the record's own, as
 * the two may differ; the settings screen gets the record's.
 */
export function showCommunityMenu(page: HomePage): void {
  const { cmntId, community } = page;
  const actions: Record<MenuEntry, () => unknown> = {
    "Unfollow Community": () => unfollow(page),
    "Community Settings": () =>
      NavigationService.navigate("CommunitySettings", { cmntInfo: community, cmntId: community.cmntId }),
    "Share Community": () => shareCommunity(community),
    "Delete Community": () => askToDeleteCommunity({ ...community, cmntId }),
  };
  offer(menuEntries(page.rights).map((entry) => [entry, actions[entry]]));
}

/** The choice shows at once, and the previous logo comes back unless it was saved. */
async function changeLogo({ cmntId, logoChoice: previous, update }: HomePage) {
  const logoChoice = await choosePicture("Select Avatar");
  if (!logoChoice) return;
  update((state) => ({ ...state, logoChoice }));
  // The picture is stored first, as the save needs what `storeLogo` returns. `undefined` skips the
  // save and brings the previous choice back, just as a failed save does.
  const logo = await storeLogo(logoChoice);
  const isSaved = logo !== undefined && (await saveCommunity({ cmntId, logo }));
  if (!isSaved) update((state) => ({ ...state, logoChoice: previous }));
}

/**
 * Without the right to manage there is only one thing to do, so the picture opens with no sheet in
 * between.
 */
export function pressLogo(page: HomePage, viewPicture: ViewPicture): void {
  const view = () => viewPicture(logoAddress(page));
  if (!page.rights.manages) view();
  else
    offer([
      ["View Profile Picture", view],
      ["Change Profile Picture", () => changeLogo(page)],
    ]);
}

export function showCoverMenu(community: CommunityItem, viewPicture: ViewPicture): void {
  const { cmntId, coverImage, fullCoverImage } = community;
  async function upload() {
    const photoResponse = await inputGallery({
      mediaType: "photo",
      maxWidth: MAX_COVER_SIDE,
      maxHeight: MAX_COVER_SIDE,
    });
    // Without a photo nothing opens. With one, the edit screen takes over and nothing is saved
    // here.
    if (photoResponse)
      NavigationService.push("EditCoverImage", { cmntInfo: community, cmntId, photoResponse });
  }
  const entries: Parameters<typeof offer>[0] = [
    ["View Cover Image", () => viewPicture(getMediaURL(fullCoverImage || coverImage))],
    ["Upload Cover Image", upload],
  ];
  // Viewing must stay the first entry, because `slice(1)` drops it when there is no cover; the
  // sheet then holds the upload alone.
  offer(coverImage ? entries : entries.slice(1));
}
