/*
 * Draws the row under a post in a list: like button, comment button and, at the far end, the
 * author. It keeps no state of its own. The mark, the counts and the disabled flags come from the
 * parent, and taps go back to it through the handlers.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { normalizePixel } from "@/core/look/metrics";
import { getInitials } from "@/core/text/getInitials";
import { CommentButton, LikeButton } from "./ReactionButtons";

interface PostCardFooterProps {
  liked: boolean;
  likeCount: number;
  likeDisabled: boolean;
  commentCount: number;
  commentDisabled: boolean;
  authorName?: string;
  authorPicture?: string | null;
  onPressLike(): void;
  onPressComment?(): void;
  onPressAuthor?(): void;
}

/**
 * The author's name is used for the label, the initials and the visible text, so all three agree.
 * When there are no initials, the avatar gets a fixed title instead.
 */
export function PostCardFooter({ liked, authorName, ...props }: PostCardFooterProps) {
  return (
    <View style={styles.footer}>
      <LikeButton
        liked={liked}
        count={props.likeCount}
        disabled={props.likeDisabled}
        onPress={props.onPressLike}
      />
      <CommentButton
        count={props.commentCount}
        disabled={props.commentDisabled}
        onPress={props.onPressComment}
      />
      <Pressable
        role="button"
        aria-label={authorName}
        onPress={() => props.onPressAuthor?.()}
        style={[styles.row, styles.author]}
      >
        <AvatarImage
          size={normalizePixel(24)}
          title={getInitials(authorName) || "ZR"}
          source={{ uri: props.authorPicture }}
        />
        <AppText font="semiBold" size={12} numberOfLines={1} style={styles.authorName}>
          {authorName}
        </AppText>
      </Pressable>
    </View>
  );
}

/**
 * The automatic start margin pushes the author to the far end. Both the author block and its text
 * may shrink, so a long name is cut to one line and does not push the two buttons out of the row.
 */
const styles = StyleSheet.create({
  footer: { flexDirection: "row", gap: normalizePixel(20), paddingHorizontal: normalizePixel(14) },
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(6), height: normalizePixel(46) },
  author: { flexShrink: 1, marginStart: "auto" },
  authorName: { flexShrink: 1 },
});
