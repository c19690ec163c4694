import { Pressable, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Icon, type IconName } from "@/components/Icon";
import { Touchable, type TouchableProps } from "@/components/Touchable";
import { useThemeColor } from "@/components/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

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

export function PostCardFooter({ liked, authorName, ...props }: PostCardFooterProps) {
  const themeColor = useThemeColor();
  return (
    <View style={styles.footer}>
      <Counter
        label={translate(liked ? "Unlike" : "Like")}
        icon={liked ? "thumbs-up" : "thumbs-up-outline"}
        color={liked ? themeColor : undefined}
        count={props.likeCount}
        disabled={props.likeDisabled}
        onPress={props.onPressLike}
      />
      <Counter
        label={translate("Comments")}
        icon="chatbubble-outline"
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

interface CounterProps extends Pick<TouchableProps, "label" | "disabled" | "onPress"> {
  icon: IconName;
  color?: string;
  count: number;
}

function Counter({ icon, color, count, ...button }: CounterProps) {
  const grey = button.disabled ? Palette.color.COLOR_BORDER_GREY : Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY;
  return (
    <Touchable {...button} aria-valuetext={button.disabled ? undefined : String(count)} style={styles.row}>
      <Icon name={icon} size={22} color={color ?? grey} />
      {!button.disabled && (
        <AppText font="semiBold" size={13} color={Palette.color.COLOR_WARM_GREY}>
          {count}
        </AppText>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  footer: { flexDirection: "row", gap: normalizePixel(20), paddingHorizontal: normalizePixel(14) },
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(6), height: normalizePixel(46) },
  author: { flexShrink: 1, marginStart: "auto" },
  authorName: { flexShrink: 1 },
});
