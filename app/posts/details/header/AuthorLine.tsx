/*
 * Shows who wrote a post and when. Pressing the picture or the name offers a chat with the author,
 * while the date beside them does not react. The initials stand in the picture's title, with a
 * fixed text when the name yields none, and a post without a creation date shows no date at all.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { offerChatWithAuthor } from "@/posts/model/actions/offerChatWithAuthor";
import { localPostTime } from "@/posts/model/card/dateLine";
import type { PostBean } from "@/posts/model/PostBean";

const grey = Palette.color.COLOR_WARM_GREY;

export function AuthorLine({ post }: { post: PostBean }) {
  return (
    <View style={styles.row}>
      <Touchable
        label={post.displayName}
        onPress={() => offerChatWithAuthor(post)}
        style={[styles.row, styles.grow]}
      >
        <AvatarImage
          size={normalizePixel(36)}
          title={getInitials(post.displayName) || "ZR"}
          source={{ uri: getMediaURL(post.avatar), priority: "high" }}
        />
        <View style={styles.grow}>
          <AppText font="bold" numberOfLines={1}>
            {post.displayName}
          </AppText>
          <AppText size={11} color={grey}>
            Author
          </AppText>
        </View>
      </Touchable>
      {post.createDt ? (
        <AppText size={11} color={grey}>{`Posted on ${localPostTime(post.createDt)}`}</AppText>
      ) : null}
    </View>
  );
}

/**
 * `grow` is used twice: the pressable part fills what the date leaves free, and the name fills
 * what the picture leaves, so a long name is cut to one line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
  grow: { flex: 1 },
});
