/*
 * Draws a contact with picture, name, an optional role, the icon of another app the contact uses,
 * and an optional control at the end. A tap on the row and one on the check circle both report
 * through `onSelectItem`, and the result comes back as new props. The stored picture is looked up
 * by path, with the contact's id and original file name as the means to fetch it.
 */
import { memo, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useStoredAvatar } from "@/chat/engine/useStoredAvatar";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { Constant } from "@/core/Constant";
import { getMediaURL } from "@/core/files/mediaURL";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { getApplicationIcon } from "@/core/user/currentUser";
import { CheckCircle, ZRContactViewAccessoryView } from "./CheckCircle";

interface ZRContactViewProps {
  /** An address or an app path. */
  userAvatar?: string | null;
  userName?: string | null;
  /** Has the picture fetched when there is no file at `userAvatar`. */
  userContactInfo?: { seqid: string; originalAvatarFileName?: string | null };
  /**
   * Pass `roleTitle` along with it: the badge is drawn whether or not there is a title.
   */
  showRole?: boolean;
  roleTitle?: string;
  /** The app through which the contact chats. */
  appName?: string | null;
  /**
   * Without it the end of the row stays empty, even when `customAccessoryView` is given.
   */
  showAccessoryView?: boolean;
  accessoryViewType?: ZRContactViewAccessoryView;
  /** The tick. The row never sets it by itself: the owner may refuse a choice. */
  accessoryViewLayoutOnchange?: boolean;
  /**
   * Takes the place of the check circle. Null and undefined fall back to the circle, but `false`
   * does not, because `??` passes over only those two.
   */
  customAccessoryView?: ReactNode;
  /**
   * Stops taps on the row alone; the check circle still calls `onSelectItem`.
   */
  disableRowTap?: boolean;
  onSelectItem?(): void;
}

export const ZRContactView = memo(function ZRContactView(props: ZRContactViewProps) {
  const { userContactInfo: contact, appName, onSelectItem } = props;
  const name = props.userName ?? "";
  const uri = useStoredAvatar(props.userAvatar, contact?.seqid, contact?.originalAvatarFileName);
  // This is `false` when the type is absent, and React draws nothing for `false`.
  const checkCircle = props.accessoryViewType === ZRContactViewAccessoryView.ROUND_CHECKBOX && (
    <CheckCircle label={name} isChecked={props.accessoryViewLayoutOnchange} onPress={onSelectItem} />
  );
  return (
    <View style={styles.frame}>
      <Touchable label={name} disabled={props.disableRowTap} onPress={onSelectItem} style={styles.row}>
        <AvatarImage size={normalizePixel(48)} source={{ uri }} title={name ? getInitials(name) : "ZR"} />
        <View style={styles.texts}>
          <AppText font="bold" size={16} numberOfLines={2}>
            {name}
          </AppText>
          {props.showRole && (
            <AppText font="bold" size={8} centered style={styles.role}>
              {props.roleTitle}
            </AppText>
          )}
        </View>
        {appName && appName !== Constant.ZARNEL_APPNAME ? (
          <AvatarImage size={normalizePixel(35)} source={appIconOf(appName)} title={appName} />
        ) : null}
      </Touchable>
      {props.showAccessoryView && (props.customAccessoryView ?? checkCircle)}
    </View>
  );
});

/**
 * `Constant.ZARNEL_APPNAME` has to be lower case for the first branch to match. The row has
 * already skipped an exact match, so that branch serves names that differ from the constant in
 * capitals only.
 */
const appIconOf = (appName: string) =>
  appName.toLowerCase() === Constant.ZARNEL_APPNAME
    ? { uri: AppImages.zarnel_icon.img, fromAsset: true }
    : { uri: getMediaURL(getApplicationIcon(appName)) };

/**
 * `as const` keeps "row" and "center" as literal types; as plain strings they would not fit the
 * style types once spread into `row`.
 */
const line = { flexDirection: "row", alignItems: "center", gap: normalizePixel(12) } as const;
const styles = StyleSheet.create({
  frame: line,
  row: { ...line, flex: 1, paddingVertical: normalizePixel(8) },
  texts: { flex: 1, gap: normalizePixel(3) },
  role: {
    width: normalizePixel(80),
    overflow: "hidden",
    paddingVertical: normalizePixel(3),
    borderRadius: normalizePixel(8),
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
});
