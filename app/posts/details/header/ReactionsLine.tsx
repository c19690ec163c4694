/*
 * Draws the row of reactions in a post's details: a like button, the number of likes and the
 * number of comments. The counts and the toggle come from usePostReactions, while the community's
 * "Y" flags decide which parts show. Pressing the likes text either opens the list of likers or
 * likes the post, depending on the total.
 */
import { StyleSheet, View } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { LikeButton } from "@/posts/model/card/ReactionButtons";
import { usePostReactions } from "@/posts/model/card/usePostReactions";
import type { PostBean } from "@/posts/model/PostBean";
import { commentsText, likesText } from "@/posts/model/reactionTexts";

/**
 * onTapLike is called only when there is at least one like to show; at zero the same press toggles
 * the like instead.
 */
export interface ReactionsLineProps {
  postInfo: PostBean;
  /** Until it is known, likes are off and comments are not counted. */
  cmntInfo?: CommunityInfoBean;
  /** Asks to see who liked the post. */
  onTapLike(): void;
}

export function ReactionsLine({ postInfo, cmntInfo, onTapLike }: ReactionsLineProps) {
  const { liked, likeCount, likesAhead, commentCount, toggleLike } = usePostReactions(postInfo);
  // The total shown and tested is the sum, so a likeCount of 0 with likesAhead of 1 reads as 1
  // like and a press on it calls onTapLike.
  const likes = likeCount + likesAhead;
  // A missing cmntInfo compares undefined with "Y" and gives false, which disables the button but
  // keeps it in the row, while the likes text is left out.
  const allowLike = cmntInfo?.allowLike === "Y";

  return (
    <View style={styles.line}>
      <LikeButton liked={liked} disabled={!allowLike} onPress={toggleLike} />
      {allowLike && (
        <Touchable hitSlop={8} onPress={likes > 0 ? onTapLike : toggleLike}>
          <AppText font="semiBold" size={13} color={Palette.color.COLOR_WARM_GREY}>
            {likesText(likes)}
          </AppText>
        </Touchable>
      )}
      {cmntInfo?.allowComment === "Y" && (
        <AppText font="semiBold" size={13} color={Palette.color.COLOR_WARM_GREY} style={styles.comments}>
          {commentsText(commentCount)}
        </AppText>
      )}
    </View>
  );
}

/**
 * The automatic start margin takes up the free width, so the comment count sits at the far end
 * whether or not the likes text is there.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(10),
    paddingHorizontal: normalizePixel(14),
  },
  comments: { marginStart: "auto" },
});
