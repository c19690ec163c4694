/*
 * Puts a community's privacy and its follower count into one small line of text behind a globe
 * icon.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";

/** Whether the community is public, and how many follow it. */
export function CommunityStatusLine({
  community,
  centered,
}: {
  community: CommunityInfoBean;
  centered?: boolean;
}) {
  // A missing count reads as 0. Both 0 and 1 take "follower", 2 and more "followers".
  const followers = community.followerCount ?? 0;
  // Everything but exactly "PUBLIC", a missing value included, reads as private.
  const privacy = translate(community.privacy === "PUBLIC" ? "Public community" : "Private community");
  return (
    <AppText font="semiBold" size={11} centered={centered} color={Palette.color.COLOR_WARM_GREY}>
      <Icon name="globe-outline" size={11} />
      {` ${privacy} · ${followers}\u00a0${translate(followers > 1 ? "followers" : "follower")}`}
    </AppText>
  );
}
