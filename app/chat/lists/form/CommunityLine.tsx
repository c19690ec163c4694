/*
 * Draws one line with a community's logo, its title and the path below it, and optionally an arrow
 * back to the choice of community. Title and path come from several sources that may be empty, and
 * the line falls back from one to the next.
 */
import { StyleSheet, View } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { IconButton } from "@/components/buttons/IconButton";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

export interface CommunityLineProps {
  /**
   * Supplies the logo, and the title when neither cmntTitle nor the breadcrumb has any text.
   */
  cmnt?: CommunityInfoBean;
  cmntTitle?: string;
  cmntPath?: string;
  /** Adds an arrow that leads back to the choice of community. */
  communityBack?(): void;
}

/** The community that a talk belongs to. */
export function CommunityLine(props: CommunityLineProps & { breadcrumb: string }) {
  const { cmnt, cmntTitle, breadcrumb, communityBack } = props;
  // Without cmntTitle the breadcrumb moves up into the title's place, so no path is drawn and the
  // same text does not appear twice. With the title "Lake", an empty cmntPath and the breadcrumb
  // "Town / Lake", the title is "Lake" and the path "Town / Lake".
  const path = cmntTitle && (props.cmntPath || breadcrumb);
  return (
    <View style={styles.line}>
      {communityBack && (
        <IconButton icon="arrow-back" label={translate("Choose another community")} onPress={communityBack} />
      )}
      {cmnt?.logo ? (
        <AvatarImage
          size={normalizePixel(48)}
          source={{ uri: getMediaURL(cmnt.logo) }}
          title={getInitials(cmnt.cmntTitle ?? "")}
        />
      ) : null}
      <View style={styles.texts}>
        <AppText font="bold" size={15} numberOfLines={3}>
          {cmntTitle || breadcrumb || cmnt?.cmntTitle}
        </AppText>
        {path ? (
          <AppText size={11} color={Palette.color.COLOR_WARM_GREY} numberOfLines={3}>
            {path}
          </AppText>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
  texts: { flex: 1, gap: 2 },
});
