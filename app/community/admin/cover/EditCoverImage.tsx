/*
 * Lets the user place a photo behind a cover-sized window and saves the result. The photo arrives
 * in the route's params and is drawn by CoverBand, which fills `stripRef` with the view that shows
 * the visible strip. Saving captures that view to a file, sends the whole photo and the strip
 * together, closes the screen on success and then removes the strip's file. Below the band stands
 * the community's logo and title, or a placeholder while neither record nor params supply them.
 */
import { useCallback, useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { useCommunityRecord } from "@/community/admin/useCommunityRecord";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityRoleType, hasRole } from "@/community/model/standing";
import { CommunityHeaderPlaceholder } from "@/community/model/widgets/placeholders";
import { RoleBadge } from "@/community/model/widgets/RoleBadge";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { Icon } from "@/components/Icon";
import { logFailure, writeLog } from "@/core/debugLog";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { files } from "@/platform/files";
import { viewCapture } from "@/platform/viewCapture";
import { CoverBand } from "./CoverBand";
import { saveCover } from "./saveCover";

/** Lets the owner choose which strip of a photo becomes the community's cover. */
export function EditCoverImage({ route }: ScreenProps<"EditCoverImage">) {
  const { cmntId, cmntInfo, photoResponse } = route.params;
  // The record wins once there is one; until then the copy handed over by the previous screen
  // fills in.
  const community = useCommunityRecord(cmntId).record ?? cmntInfo;
  // Shared with CoverBand, which attaches it only once there is a photo.
  const stripRef = useRef<View>(null);
  const ownScreen = useOwnScreen();
  const noteWork = useUnsentWork();
  // The photo was picked for this screen.
  useEffect(() => noteWork(photoResponse !== undefined), [noteWork, photoResponse]);

  useOnFocus(
    useCallback(() => {
      if (photoResponse) writeLog(`[coverImage] processPhotoResponse ${JSON.stringify(photoResponse)}`);
    }, [photoResponse]),
  );

  // The overlay only comes after the capture, which leaves time for a second tap.
  const save = useOneAtATime(async () => {
    // Without a photo the band shows a spinner and there is no strip to capture, so SAVE does
    // nothing.
    if (!photoResponse) return;
    try {
      // Captures what is on screen at this moment, so the user's last drag position decides the
      // cover.
      const strip = await viewCapture.capture(stripRef, 1);
      // Both files go along: the photo as it was picked and the strip cut from it.
      const paths = { photo: photoResponse.path, strip: strip.path };
      // Closes only when the save reports success. After a refusal the screen stays, with photo
      // and position intact, for another try.
      if (await saveCover({ cmntId, parentCmntId: cmntInfo?.parentCmntId }, paths)) ownScreen.close();
      // Comes after `saveCover` has answered, because the file is needed until then. It runs after
      // a refusal too, since another try captures a new strip.
      await files.remove(strip.path);
    } catch (error) {
      // Catches what capture, save or removal throws, so the button's handler does not reject.
      logFailure("cover capture", error);
    }
  });

  // The back button is drawn as a cross and labelled "Close", but it goes through ordinary back
  // navigation, unlike the close after a save.
  return (
    <ScreenContainer
      edgeToEdge
      goBack={NavigationService.goBack}
      backLabel={translate("Close")}
      backIcon={<Icon name="close" color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} />}
      rightContent={<HeaderTextButton title={translate("SAVE")} onPress={save} />}
    >
      <CoverBand photo={photoResponse} stripRef={stripRef} />
      {community ? <Identity community={community} /> : <CommunityHeaderPlaceholder />}
    </ScreenContainer>
  );
}

/**
 * Shows who the cover belongs to: logo, title and, when there are any, the breadcrumbs joined by
 * slashes.
 */
function Identity({ community }: { community: CommunityItem }) {
  const { cmntTitle, logo, breadcrumbs } = community;
  // The order matters: `find` stops at the first match, so someone holding both roles gets the
  // owner's badge. With neither role it is undefined.
  const badge = [CommunityRoleType.OWNER, CommunityRoleType.ADMIN].find((role) => hasRole(community, role));
  return (
    <View style={styles.identity}>
      <AvatarImage
        size={normalizePixel(50)}
        source={{ uri: getMediaURL(logo) }}
        title={getInitials(cmntTitle)}
        imageViewStyle={styles.logo}
      >
        <RoleBadge role={badge} style={styles.badge} />
      </AvatarImage>
      <View style={CommonStyles.defaultFlex}>
        <AppText font="bold" size={18}>
          {cmntTitle}
        </AppText>
        {breadcrumbs?.length ? <AppText size={9}>{breadcrumbs.join(" / ")}</AppText> : null}
      </View>
    </View>
  );
}

/**
 * The badge's offsets place it near the logo's top left corner.
 */
const styles = StyleSheet.create({
  identity: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(10),
    paddingHorizontal: normalizePixel(20),
    paddingTop: normalizePixel(10),
  },
  logo: { borderWidth: 1, borderColor: Palette.color.COLOR_WHITE },
  badge: { top: normalizePixel(3), left: normalizePixel(3) },
});
