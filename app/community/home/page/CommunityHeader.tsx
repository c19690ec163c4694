/*
 * Draws the top of a community's home page: cover, logo with role badge, title, breadcrumbs,
 * privacy line and either a join button or quick links. It decides only what is visible; what the
 * presses on pictures, menus and the join button do lives in the home actions, which get the page
 * object or the community. The picture viewer belongs to this component, and its opener is passed
 * to those actions so that they can show a picture.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityBreadcrumbs } from "@/community/model/widgets/CommunityBreadcrumbs";
import { RoleBadge } from "@/community/model/widgets/RoleBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { IconButton } from "@/components/buttons/IconButton";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { NetPicture } from "@/components/NetPicture";
import { usePictureViewer } from "@/components/pictureViewer/usePictureViewer";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";
import {
  type HomePage,
  joinCommunity,
  logoAddress,
  pressLogo,
  showCommunityMenu,
  showCoverMenu,
} from "./homeActions";
import { QuickLinkRow } from "./QuickLinkRow";
import { quickLinksOf, shortcutsOf } from "./quickLinks";

const { color: colors } = Palette;

/**
 * Being memoised, it is drawn again from above only when the page object itself is a different
 * one. Changing a field inside the same object would not show.
 */
export const CommunityHeader = memo(function CommunityHeader({ page }: { page: HomePage }) {
  const { cmntId, community, rights } = page;
  // The title may be absent: the initials are then made from an empty string. The breadcrumb list
  // may be too, and the trail is drawn only from two entries up, since a single one has no path to
  // show.
  const { cmntTitle, coverImage, breadcrumbList } = community;
  // The viewer element has to be rendered as well, at the end of the card; calling openViewer
  // alone would have nothing to appear in.
  const { openViewer, viewer } = usePictureViewer();
  // Wraps the single address in the list the viewer takes. A null, undefined or empty address
  // opens it with an empty list instead of a list holding a blank entry.
  const viewPicture = (address: string | null | undefined) => openViewer(address ? [address] : []);

  // The cover area needs showCoverImage to be exactly "Y" and uses the app's default picture when
  // the community has none; its camera button is for owners. The badge shows the community's role,
  // but only while the page has a role too, so clearing the page's role hides it. When joining is
  // on offer, the button takes the place of both link rows.
  return (
    <View style={styles.card}>
      {community.showCoverImage === "Y" && (
        <View style={styles.cover}>
          <NetPicture
            source={coverImage ? getMediaURL(coverImage) : AppImages.Community_Cover_Image.img}
            contentFit="cover"
            style={StyleSheet.absoluteFill}
          />
          {rights.isOwner && (
            <IconButton
              icon="camera"
              label={translate("Change cover picture")}
              size={18}
              onPress={() => showCoverMenu(community, viewPicture)}
              style={styles.camera}
            />
          )}
        </View>
      )}
      <View style={styles.body}>
        <View style={styles.identity}>
          <AvatarImage
            size={normalizePixel(50)}
            source={{ uri: logoAddress(page) }}
            title={getInitials(cmntTitle ?? "")}
            label={translate("Community logo")}
            imageViewStyle={styles.logo}
            onPress={() => pressLogo(page, viewPicture)}
          >
            <RoleBadge role={page.role && community.role} style={styles.badge} />
          </AvatarImage>
          <View style={styles.texts}>
            <Touchable
              onPress={() => NavigationService.navigate("CommunityInfo", { cmntInfo: community, cmntId })}
            >
              <AppText font="bold" size={18}>
                {cmntTitle}
              </AppText>
            </Touchable>
            {breadcrumbList && breadcrumbList.length > 1 && (
              <CommunityBreadcrumbs
                communityTitles={breadcrumbList}
                isFrom="CommunityHome"
                iconSize={12}
                disableTouchForLastItem
              />
            )}
            <PrivacyLine community={community} />
          </View>
          <IconButton
            icon="ellipsis-horizontal"
            label={translate("Community menu")}
            size={22}
            onPress={() => showCommunityMenu(page)}
          />
        </View>
        {rights.offersJoin ? (
          <View style={styles.join}>
            <ThemedButton title={translate("Join Community")} onPress={() => joinCommunity(page)} />
          </View>
        ) : (
          <>
            <QuickLinkRow links={quickLinksOf(page)} />
            <QuickLinkRow links={shortcutsOf(community)} />
          </>
        )}
      </View>
      {viewer}
    </View>
  );
});

/**
 * States the privacy and the number of members, with the number as a way into the member list.
 * Only the exact value "PUBLIC" reads as public, so a missing or unknown one is shown as private.
 */
function PrivacyLine({ community }: { community: CommunityItem }) {
  // A missing or null count is shown as 0.
  const count = community.followerCount ?? 0;
  // The plural starts at two: 0 and 1 give "member", 2 gives "members". The larger hitSlop makes
  // the small text easier to press.
  return (
    <View style={styles.privacy}>
      <Icon name="globe-outline" size={13} color={colors.COLOR_WARM_GREY} />
      <AppText size={12} color={colors.COLOR_WARM_GREY}>
        {`${translate(community.privacy === "PUBLIC" ? "Public community" : "Private community")} ·`}
      </AppText>
      <Touchable hitSlop={8} onPress={() => NavigationService.navigate("CommunityMembers", { community })}>
        <AppText font="bold" size={12}>
          {`${count} ${translate(count > 1 ? "members" : "member")}`}
        </AppText>
      </Touchable>
    </View>
  );
}

/**
 * One inset for the body's gaps and the side padding of identity and join button. The body itself
 * has no side padding, so the link rows span the full width.
 */
const inset = normalizePixel(14);
/**
 * The cover pushes its content to the bottom right, which places the camera button there; the
 * picture is absolutely filled and takes no part in that layout.
 */
const styles = StyleSheet.create({
  card: { marginBottom: normalizePixel(10), backgroundColor: colors.COLOR_WHITE },
  cover: { height: normalizePixel(150), alignItems: "flex-end", justifyContent: "flex-end" },
  camera: {
    margin: normalizePixel(10),
    padding: normalizePixel(7),
    borderRadius: normalizePixel(20),
    backgroundColor: colors.COLOR_WHITE,
  },
  body: { gap: inset, paddingVertical: inset },
  identity: {
    flexDirection: "row",
    alignItems: "flex-start",
    gap: normalizePixel(12),
    paddingHorizontal: inset,
  },
  logo: { borderWidth: 1, borderColor: colors.COLOR_WHITE },
  badge: { top: 0, left: 0 },
  texts: { flex: 1, gap: normalizePixel(4) },
  privacy: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: normalizePixel(4) },
  join: { paddingHorizontal: inset },
});
