/*
 * Shows a person or group as a row with picture, name and an optional second line. The picture's
 * address goes through `useStoredAvatar`, and initials stand in when there is none. Whether
 * `onSelect` is given decides if the row is a button or a plain list item.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { useStoredAvatar } from "@/chat/engine/useStoredAvatar";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";

interface MemberRowProps {
  /** An address or an app path. */
  logoURL?: string | null;
  title?: string;
  /** The line under the name, such as a role. */
  followerCount?: string | number;
  onSelect?(): void;
  /** Has the picture fetched when there is no file at `logoURL`. */
  localUserAvatar?: { userJid?: string; originalAvatarURL?: string };
}

/**
 * `memo` compares `onSelect` and `localUserAvatar` by identity, so a caller that builds them anew
 * on each render gets no benefit from it.
 */
export const MemberRow = memo(function MemberRow({
  logoURL,
  title,
  followerCount,
  onSelect,
  localUserAvatar,
}: MemberRowProps) {
  const uri = useStoredAvatar(logoURL, localUserAvatar?.userJid, localUserAvatar?.originalAvatarURL);
  // Without a `followerCount`, a pressable row shows "0" and a plain one has no second line. An
  // explicit 0 is shown in both, and an explicit "" in neither.
  const secondLine = String(followerCount ?? (onSelect ? 0 : ""));
  return (
    <Touchable
      role={onSelect ? "button" : "listitem"}
      label={title}
      disabled={!onSelect}
      onPress={onSelect}
      style={styles.row}
    >
      <AvatarImage size={normalizePixel(65)} source={{ uri }} title={title ? getInitials(title) : "ZR"} />
      <View style={styles.texts}>
        <AppText font="bold" size={15} numberOfLines={2}>
          {title}
        </AppText>
        {secondLine !== "" && (
          <AppText size={12} color={Palette.color.COLOR_WARM_GREY}>
            {secondLine}
          </AppText>
        )}
      </View>
    </Touchable>
  );
});

/**
 * `flex: 1` gives the texts the width beside the picture, so that a long name wraps instead of
 * running out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(14),
    paddingVertical: normalizePixel(8),
  },
  texts: { flex: 1, gap: 2 },
});
