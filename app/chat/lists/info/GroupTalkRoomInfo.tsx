/*
 * Draws one group talk as a single scrolling list, with the picture, name, breadcrumb and member
 * count as its header and the members as its rows. Its data and most of its actions come from
 * useGroupTalkInfo, which reads the stored talk and sends the mute requests. That hook also
 * settles what the user may do: without onPressMember the rows take no taps, and without hasMenu
 * the menu button is left out.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { avatarPathOf } from "@/chat/lists/rows/avatarPath";
import { useTalkPicture } from "@/chat/lists/rows/useTalkPicture";
import { ZRContactView } from "@/chat/lists/rows/ZRContactView";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { IconButton } from "@/components/buttons/IconButton";
import { ImageButton } from "@/components/buttons/ImageButton";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { Icon } from "@/components/Icon";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { RowSeparator } from "@/components/lists/RowSeparator";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { portraitStyle } from "./portraitStyle";
import { type TalkMember, useGroupTalkInfo } from "./useGroupTalkInfo";

/** A talk and its members, whom an admin can mute. */
export function GroupTalkRoomInfo({ route }: ScreenProps<"GroupTalkRoomInfo">) {
  // Until the first read has ended, room is undefined and members is empty, so the header has to
  // draw without a name and with a count of 0.
  const { room, members, hasMenu, onPressMember, showRoomSheet } = useGroupTalkInfo(route.params);
  const uri = useTalkPicture(room?.image);
  // Given to the list as its header, not drawn above it, so that it scrolls away with the rows.
  const header = (
    <View style={styles.header}>
      <View style={styles.top}>
        <View style={styles.corner}>
          <IconButton
            icon="chevron-back"
            label={translate("Back")}
            color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}
            onPress={NavigationService.goBack}
          />
        </View>
        <AvatarImage source={{ uri }} title={getInitials(room?.name ?? "")} style={portraitStyle} />
        <View style={styles.corner}>
          {hasMenu && (
            <ImageButton
              imagePath={AppImages.icon_header_more_normal.img}
              size={24}
              label={translate("More options")}
              onPress={showRoomSheet}
            />
          )}
        </View>
      </View>
      <AppText role="heading" font="bold" size={18} centered>
        {room?.name}
      </AppText>
      <AppText size={12} centered color={Palette.color.COLOR_WARM_GREY}>
        {room?.breadcrumb}
      </AppText>
      <AppText font="bold" style={styles.count}>{`Members (${members.length})`}</AppText>
    </View>
  );
  // Rows are keyed by seqid, so a member keeps the same row when a reload brings new objects or
  // another order.
  return (
    <ScreenContainer hideTopBar edgeToEdge contentContainerStyle={styles.page}>
      <BackToTopList
        data={members}
        keyExtractor={({ seqid }) => seqid}
        renderItem={({ item }) => <MemberRow member={item} onPress={onPressMember} />}
        ListHeaderComponent={header}
        ItemSeparatorComponent={RowSeparator}
        contentContainerStyle={styles.rows}
      />
    </ScreenContainer>
  );
}

interface MemberRowProps {
  member: TalkMember;
  /**
   * Takes the member as an argument, so that one function serves every row. A new closure for each
   * row would defeat the memo below.
   */
  onPress?(member: TalkMember): void;
}

/**
 * Redraws only when the member object or onPress changes. A reload builds new member objects, so
 * it redraws the rows, whereas a redraw of the screen alone does not.
 */
const MemberRow = memo(function MemberRow({ member, onPress }: MemberRowProps) {
  // The user's own row can't be tapped, even by an admin, so nobody is offered to mute themselves
  // here. The mute icon carries its own label, since a screen reader can't tell the state from the
  // picture.
  return (
    <ZRContactView
      userAvatar={avatarPathOf(member)}
      userName={member.displayName}
      userContactInfo={{ seqid: member.seqid, originalAvatarFileName: member.avatar }}
      showRole={member.isAdmin}
      roleTitle={translate("Group Admin")}
      showAccessoryView={member.isMuted}
      customAccessoryView={
        <View accessible role="img" aria-label={translate("Muted")}>
          <Icon name="volume-mute" />
        </View>
      }
      disableRowTap={member.isMe || !onPress}
      onSelectItem={() => onPress?.(member)}
    />
  );
});

/**
 * Both corners have the same width, and the right one is drawn even without its button. This keeps
 * the portrait in the middle of the top row, which spreads its three children apart.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: Palette.color.COLOR_WHITE },
  rows: { paddingHorizontal: normalizePixel(20), paddingBottom: normalizePixel(150) },
  header: { gap: normalizePixel(4), paddingTop: normalizePixel(20) },
  top: { flexDirection: "row", justifyContent: "space-between", marginBottom: normalizePixel(8) },
  corner: { width: normalizePixel(24) },
  count: { marginTop: normalizePixel(20), marginBottom: normalizePixel(4) },
});
