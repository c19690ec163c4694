/*
 * Shows a community's description, privacy and number of members, and below them links to the
 * screens that change it. `CommunityInfo` loads the record by the route's `cmntId` and hands the
 * load's state to the frame. Once the record is there, its owner or a super user also gets
 * `SettingsLinks`, which passes the loaded community on to the next screen. `Description` turns
 * the links within the text into pressable pieces.
 */
import { StyleSheet, View } from "react-native";
import { CommunityScreenFrame } from "@/community/admin/CommunityScreenFrame";
import { InfoLinkRow } from "@/community/admin/InfoLinkRow";
import { isOwnerOf, isSuperUser } from "@/community/admin/managerRights";
import { Section } from "@/community/admin/Section";
import { useCommunityRecord } from "@/community/admin/useCommunityRecord";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { Icon } from "@/components/Icon";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { splitAtLinks } from "@/core/links/textLinks";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { AssignRolesIcon } from "./AssignRolesIcon";

const { color: colors } = Palette;

/** What a community is about and, for its owner and super users, the ways to change it. */
export function CommunityInfo({ route }: ScreenProps<"CommunityInfo">) {
  const { record, state } = useCommunityRecord(route.params.cmntId);
  // A record that has not come, or any privacy other than "PUBLIC", counts as private here.
  const isPublic = record?.privacy === "PUBLIC";
  // A missing count reads as 0, and the plural starts above 1: "0 member", "1 member", "2
  // members".
  const count = record?.followerCount ?? 0;

  return (
    <CommunityScreenFrame title={record?.cmntTitle} community={record} state={state}>
      <Section title={translate("About")}>
        <Description text={record?.cmntDesc ?? ""} />
        <View style={styles.fact}>
          <Icon name="globe-outline" size={25} color={colors.COLOR_PINKISH_GREY} />
          <View style={CommonStyles.defaultFlex}>
            <AppText font="semiBold">
              {translate(isPublic ? "Public community" : "Private community")}
            </AppText>
            <AppText size={12} color={colors.COLOR_WARM_GREY}>
              {translate(
                isPublic
                  ? "Anyone can follow & join this community"
                  : "Need to request to join this community",
              )}
            </AppText>
          </View>
        </View>
        <View style={styles.fact}>
          <Icon name="person" size={25} color={colors.COLOR_PINKISH_GREY} />
          <AppText font="semiBold">{`${count} ${translate(count > 1 ? "members" : "member")}`}</AppText>
        </View>
      </Section>
      {record && (isOwnerOf(record) || isSuperUser()) && <SettingsLinks community={record} />}
    </CommunityScreenFrame>
  );
}

/**
 * Pieces that carry an `open` function become nested, pressable texts, and the others stay plain
 * strings. All of them sit inside one outer text, so a link wraps with the words around it rather
 * than standing in a box of its own. `at` is the key of a link, which keeps two links with the
 * same wording apart.
 */
function Description({ text }: { text: string }) {
  return (
    <AppText style={styles.description}>
      {splitAtLinks(text).map(({ at, text: piece, open }) =>
        open ? (
          <AppText key={at} role="link" color={colors.COLOR_URL_BLUE} onPress={open} style={styles.link}>
            {piece}
          </AppText>
        ) : (
          piece
        ),
      )}
    </AppText>
  );
}

/**
 * Needs a loaded community, which is why the caller checks `record` before it renders this.
 */
function SettingsLinks({ community }: { community: CommunityItem }) {
  // The id lets the opened screen load the record for itself, while `cmntInfo` gives it something
  // to show or name before that load is done. The members screen takes the community under another
  // name, so it does not use these parameters.
  const params = { cmntInfo: community, cmntId: community.cmntId };
  return (
    <Section title={translate("Settings")}>
      <InfoLinkRow
        title={translate("Community Info")}
        icon={<Icon name="information-circle" size={25} color={colors.COLOR_PINKISH_GREY} />}
        onPress={() =>
          NavigationService.navigate("EditCommunityInfo", { ...params, logoUrl: getMediaURL(community.logo) })
        }
      />
      <InfoLinkRow
        title={translate("Community Settings")}
        icon={<Icon name="settings" size={25} color={colors.COLOR_PINKISH_GREY} />}
        onPress={() => NavigationService.navigate("CommunitySettings", params)}
      />
      <InfoLinkRow
        isLast
        title={translate("Assign community roles")}
        icon={<AssignRolesIcon />}
        onPress={() => NavigationService.navigate("CommunityMembers", { community })}
      />
    </Section>
  );
}

const styles = StyleSheet.create({
  description: { marginBottom: normalizePixel(8), lineHeight: normalizePixel(21) },
  link: { textDecorationLine: "underline" },
  fact: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    paddingVertical: normalizePixel(10),
  },
});
