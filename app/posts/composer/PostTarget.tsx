/*
 * Draws one row: an optional back button, an optional label, the community's picture, its title
 * and a line of path text. The path is passed in ready-made, and communityPath can build it from
 * the community's breadcrumbs. Children land at the end of the row, after the texts.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { IconButton } from "@/components/buttons/IconButton";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/**
 * Breadcrumbs named "Sport" and "Tennis" give "Sport / Tennis". A null or missing list gives "",
 * and PostTarget then leaves out the path line.
 */
export const communityPath = ({ breadcrumbList }: CommunityItem) =>
  (breadcrumbList ?? []).map(({ name }) => name).join(" / ");

interface PostTargetProps {
  community: CommunityItem;
  /** Stands before the picture. */
  label?: string;
  initials: string;
  /** In design units. */
  avatarSize: number;
  path: string;
  /** Without it the community cannot be changed. */
  communityBack?(): void;
  children?: ReactNode;
}

/** The row that says where a post goes. */
export function PostTarget({ community, label, path, communityBack, ...props }: PostTargetProps) {
  // The label is tested with a ternary so that an empty one becomes null. With && the "" itself
  // would land in the View, and React Native wants strings inside a Text.
  return (
    <View style={styles.row}>
      {communityBack && (
        <IconButton
          icon="chevron-back"
          size={22}
          label={translate("Change community")}
          onPress={communityBack}
        />
      )}
      {label ? <AppText color={Palette.color.COLOR_WARM_GREY}>{label}</AppText> : null}
      <AvatarImage
        size={normalizePixel(props.avatarSize)}
        source={{ uri: getMediaURL(community.logo) }}
        title={props.initials}
      />
      <View style={styles.texts}>
        <AppText font="bold" numberOfLines={2}>
          {community.cmntTitle}
        </AppText>
        {path !== "" && (
          <AppText size={11} color={Palette.color.COLOR_WARM_GREY}>
            {path}
          </AppText>
        )}
      </View>
      {props.children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(8), padding: normalizePixel(14) },
  texts: { flex: 1 },
});
