/*
 * Draws a chat row from plain props, so that real rooms and the sponsored entry share one look.
 * The props first settle where the picture comes from and whether a media label replaces the
 * message text; the layout then leaves out the parts that have no value. A press on the row and a
 * press on the check circle go to separate handlers. The skeleton row for a list that is still
 * loading is here too, next to the styles it shares.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { mediaLabelOf } from "@/chat/engine/messageKinds";
import { useStoredAvatar } from "@/chat/engine/useStoredAvatar";
import { previewOf } from "@/chat/protocol/limits";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { useToday } from "@/components/hooks/useToday";
import { Icon } from "@/components/Icon";
import { RowSkeleton } from "@/components/skeleton/RowSkeleton";
import { handleTimeDisplay } from "@/core/dates/dateFormat";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { CheckCircle, ZRContactViewAccessoryView } from "./CheckCircle";
import { UnreadPill } from "./UnreadPill";

interface ChatRoomRowViewProps {
  /** A name on the server, unless one of the next two says otherwise. */
  groupAvatar?: string | number | null;
  /**
   * `groupAvatar` is a file on the phone. `groupAvatarFromAsset` wins when both are set.
   */
  groupAvatarWithFilePath?: boolean;
  /**
   * `groupAvatar` is one of the app's own pictures and is passed on unchanged.
   */
  groupAvatarFromAsset?: boolean;
  /** In a private chat, whose picture it is. It is fetched when the phone lacks it. */
  avatarOwner?: string;
  groupName?: string | null;
  /** The breadcrumb of the room's community. */
  groupInfo?: string | null;
  /**
   * Null, undefined and 0 all draw no pill.
   */
  badgeCount?: number | null;
  /** A server time, or "Sponsored". */
  timeStamp?: string | null;
  latestMessage?: string | null;
  /**
   * Makes the row ignore `latestMessage` and show the label of `mediaMessageType`.
   */
  isMediaMessage?: boolean;
  mediaMessageType?: number | null;
  /**
   * Needs `accessoryViewType` as well: the circle is drawn only when that is ROUND_CHECKBOX.
   */
  showAccessoryView?: boolean;
  accessoryViewType?: ZRContactViewAccessoryView;
  /** The check circle's tick. */
  accessoryViewLayoutOnchange?: boolean;
  /**
   * Without it the row cannot be pressed, though the check circle still can.
   */
  onPressItem?(): void;
  /**
   * Called by the check circle alone, not by a press on the row.
   */
  onSelectItem?(): void;
}

const { color: colors } = Palette;

/**
 * Tries the app's own picture first, then the stored file, then the server. A value that is no
 * string, such as a picture's number or null, counts as the app's own whatever the flags say, so
 * `getMediaURL` gets nothing but strings. With no flags "a.png" becomes `getMediaURL("a.png")`;
 * with `groupAvatarWithFilePath` the result is `stored`, which may be undefined.
 */
function avatarOf(
  { groupAvatar, groupAvatarWithFilePath, groupAvatarFromAsset }: ChatRoomRowViewProps,
  stored: string | undefined,
) {
  if (groupAvatarFromAsset || typeof groupAvatar !== "string") return { uri: groupAvatar, fromAsset: true };
  return { uri: groupAvatarWithFilePath ? stored : getMediaURL(groupAvatar) };
}

export const ChatRoomRowView = memo(function ChatRoomRowView(props: ChatRoomRowViewProps) {
  const { groupInfo, badgeCount, timeStamp, onPressItem } = props;
  const name = previewOf(props.groupName);
  // A server name must not reach the hook as if it were a path, so the hook gets undefined for it.
  // The hook itself is still called at every drawing, because React needs the same hooks in the
  // same order.
  const storedPath = props.groupAvatarWithFilePath ? props.groupAvatar?.toString() : undefined;
  const stored = useStoredAvatar(storedPath, props.avatarOwner);
  const media = props.isMediaMessage ? mediaLabelOf(props.mediaMessageType) : undefined;
  // A type without a label gives "Media" and no icon. An empty preview removes its whole line
  // below.
  const preview = props.isMediaMessage ? (media?.text ?? "Media") : previewOf(props.latestMessage);
  return (
    <View style={styles.frame}>
      {props.showAccessoryView && props.accessoryViewType === ZRContactViewAccessoryView.ROUND_CHECKBOX && (
        <CheckCircle
          label={name}
          isChecked={props.accessoryViewLayoutOnchange}
          onPress={props.onSelectItem}
        />
      )}
      <Touchable label={name} disabled={!onPressItem} onPress={onPressItem} style={styles.row}>
        <AvatarImage
          size={normalizePixel(48)}
          source={avatarOf(props, stored)}
          title={getInitials(name || "ZR")}
        >
          <UnreadPill count={badgeCount} style={styles.badge} />
        </AvatarImage>
        <View style={styles.texts}>
          <View style={styles.line}>
            <AppText font="bold" size={13} numberOfLines={2} style={CommonStyles.defaultFlex}>
              {name}
            </AppText>
            {timeStamp ? <TimeLabel timeStamp={timeStamp} /> : null}
          </View>
          {groupInfo ? (
            <AppText size={10} numberOfLines={1} color={colors.COLOR_PLACEHOLDER_LIGHT_GREY}>
              {`${translate("From")} `}
              <AppText font="bold" size={10} color={colors.COLOR_WARM_GREY}>
                {groupInfo}
              </AppText>
            </AppText>
          ) : null}
          {preview ? (
            <View style={styles.line}>
              {media && <Icon name={media.icon} size={16} />}
              <AppText
                size={12}
                numberOfLines={2}
                color={colors.COLOR_WARM_GREY}
                style={CommonStyles.defaultFlex}
              >
                {preview}
              </AppText>
            </View>
          ) : null}
        </View>
      </Touchable>
    </View>
  );
});

/**
 * A component of its own, so that a redraw set off by `useToday` stays within this label and does
 * not draw the whole row again.
 */
function TimeLabel({ timeStamp }: { timeStamp: string }) {
  useToday();
  const look =
    timeStamp === "Sponsored"
      ? ({ font: "bold", size: 12, color: colors.COLOR_CHAT_BUBBLE_BLUE } as const)
      : { size: 10, color: colors.COLOR_WARM_GREY };
  // "Sponsored" goes through here as well, so `handleTimeDisplay` has to accept text that is no
  // time.
  return <AppText {...look}>{handleTimeDisplay(timeStamp)}</AppText>;
}

/**
 * The picture size of 48 and the vertical padding repeat those of a real row. Change them
 * together, or the list shifts when the rooms arrive.
 */
export const ChatRowPlaceholder = () => (
  <RowSkeleton
    picture={48}
    round
    lines={["90%", "60%"]}
    end={{ width: 36, height: 12 }}
    style={styles.placeholder}
  />
);

/**
 * One distance for the space between the parts and for the padding above and below, used by the
 * placeholder too.
 */
const gap = normalizePixel(10);
const styles = StyleSheet.create({
  frame: { flexDirection: "row", alignItems: "center", gap, backgroundColor: colors.COLOR_WHITE },
  row: { flex: 1, flexDirection: "row", alignItems: "center", gap, paddingVertical: gap },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: "row", alignItems: "center", gap: normalizePixel(5) },
  badge: {
    position: "absolute",
    top: normalizePixel(-2),
    right: normalizePixel(-2),
  },
  placeholder: { paddingVertical: gap },
});
