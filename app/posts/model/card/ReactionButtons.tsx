/*
 * Provides the like and the comment button, both thin wrappers that choose label, icon and colour
 * for one shared counter. The counter draws the icon and the number and passes the remaining
 * props, such as `onPress` and `disabled`, on to the touchable.
 */
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon, type IconName } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface ReactionProps {
  /** Not shown on a disabled button. */
  count?: number;
  disabled: boolean;
  onPress?(): void;
}

export function LikeButton({ liked, ...props }: ReactionProps & { liked: boolean }) {
  const themeColor = useThemeColor();
  return (
    <Counter
      {...props}
      label={translate(liked ? "Unlike" : "Like")}
      icon={liked ? "thumbs-up" : "thumbs-up-outline"}
      color={liked ? themeColor : undefined}
    />
  );
}

export const CommentButton = (props: ReactionProps) => (
  <Counter {...props} label={translate("Comments")} icon="chatbubble-outline" />
);

function Counter({
  icon,
  color,
  count,
  ...button
}: ReactionProps & { label: string; icon: IconName; color?: string }) {
  // Used only when no colour is given, so a liked button keeps the theme colour even while it is
  // disabled.
  const grey = button.disabled ? Palette.color.COLOR_BORDER_GREY : Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY;
  // A count of 0 becomes "0" and is shown. Only a disabled button or a missing count gives
  // undefined, which drops both the number and the spoken value.
  const countText = button.disabled ? undefined : count?.toString();
  return (
    <Touchable {...button} aria-valuetext={countText} style={styles.button}>
      <Icon name={icon} size={22} color={color ?? grey} />
      {countText !== undefined && (
        <AppText font="semiBold" size={13} color={Palette.color.COLOR_WARM_GREY}>
          {countText}
        </AppText>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: "row", alignItems: "center", gap: normalizePixel(6), height: normalizePixel(46) },
});
