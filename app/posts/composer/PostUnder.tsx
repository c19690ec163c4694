/*
 * Heads a form with a title line, the row of the picked community and a bar below it. The initials
 * are the first character of the community's title, taken by spreading the string so that an emoji
 * is not cut between its two halves. A missing title gives "".
 */
import { StyleSheet } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { communityPath, PostTarget } from "./PostTarget";
import { SeparatorBar } from "./SeparatorBar";

interface PostUnderProps {
  community: CommunityItem;
  /**
   * Passed on as it is, so leaving it out also leaves out the row's back button.
   */
  communityBack?(): void;
}

/** The head of a creation form: the community that was picked for it. */
export const PostUnder = ({ community, communityBack }: PostUnderProps) => (
  <>
    <AppText role="heading" font="bold" size={16} style={styles.heading}>
      {translate("Post under")}
    </AppText>
    <PostTarget
      community={community}
      initials={[...(community.cmntTitle ?? "")][0] ?? ""}
      avatarSize={48}
      path={communityPath(community)}
      communityBack={communityBack}
    />
    <SeparatorBar />
  </>
);

const styles = StyleSheet.create({
  heading: { marginTop: normalizePixel(15), marginHorizontal: normalizePixel(15) },
});
