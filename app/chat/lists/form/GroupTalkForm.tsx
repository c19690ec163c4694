/*
 * Renders the form for a group talk as a single list, with the picture, title and search field as
 * its header and the followers as its rows. State and actions come from useGroupTalkForm, and this
 * component keeps none of its own. Input flows into that hook and returns as new props on the next
 * render. Submitting goes the other way: the screen's header button calls createGroupTalk through
 * the ref.
 */
import { memo, type Ref, useImperativeHandle } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { avatarPathOf } from "@/chat/lists/rows/avatarPath";
import { ZRContactViewAccessoryView } from "@/chat/lists/rows/CheckCircle";
import { ZRContactView } from "@/chat/lists/rows/ZRContactView";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { TryAgain } from "@/components/buttons/TryAgain";
import { FormTextInput } from "@/components/form/FormTextInput";
import { SearchField } from "@/components/form/SearchField";
import { textColorOn, useThemeColor } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { RowSeparator } from "@/components/lists/RowSeparator";
import { ContactRowPlaceholder } from "@/components/skeleton/ContactRowPlaceholder";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { CommunityLine, type CommunityLineProps } from "./CommunityLine";
import { type GroupTalkFormParams, useGroupTalkForm } from "./useGroupTalkForm";
import type { Follower } from "./useParticipants";

/**
 * The upper limit is enforced while typing, by the input itself. The lower one is checked in
 * findDraftProblem when the form is submitted.
 */
const LONGEST_TITLE = 30;

/**
 * What a screen can call on the form through its ref. useFormHeader does so from a button that
 * lies outside the form.
 */
export interface GroupTalkFormHandle {
  createGroupTalk(): Promise<void>;
}

type GroupTalkFormProps = GroupTalkFormParams & CommunityLineProps & { ref: Ref<GroupTalkFormHandle> };

/** A talk's picture, title and participants. The screen's header button submits it through the handle. */
export function GroupTalkForm({ ref, ...props }: GroupTalkFormProps) {
  const form = useGroupTalkForm(props);
  const { participants, pictureUri, createGroupTalk } = form;
  const themeColor = useThemeColor();
  // Without a dependency list the handle is renewed after each render. That is needed because
  // createGroupTalk works with the title and selection of its render, and an old handle would
  // submit old input.
  useImperativeHandle(ref, () => ({ createGroupTalk }));

  const titleLabel = translate("Group talk title");
  // An element and not a component function: a function defined here would be a new type on each
  // render, so the list would remount the header and the text fields would lose their focus while
  // typing.
  const header = (
    <View style={styles.header}>
      <AppText size={12} color={Palette.color.COLOR_WARM_GREY}>
        {translate("Create under")}
      </AppText>
      <CommunityLine {...props} breadcrumb={form.breadcrumb} />
      <RowSeparator />
      <AvatarImage
        source={pictureUri ? { uri: pictureUri } : { uri: AppImages.icon_add_a_photo.img, fromAsset: true }}
        title={getInitials(props.cmnt?.cmntTitle ?? "")}
        label={translate("Select Avatar")}
        onPress={form.pickPicture}
        style={styles.avatar}
      >
        <View style={[styles.editBadge, { backgroundColor: themeColor }]}>
          <Icon name="pencil" size={14} color={textColorOn(themeColor)} />
        </View>
      </AvatarImage>
      <FormTextInput
        props={{
          input: form.title,
          header: titleLabel,
          placeholder: titleLabel,
          withReset: true,
          maxLength: LONGEST_TITLE,
          viewStyle: styles.title,
        }}
        onChangeText={form.setTitle}
      />
      <View style={styles.line}>
        <AppText font="bold" size={13} style={styles.count}>
          {`${translate("Add Participant")} ${participants.selection.size} / ${participants.total}`}
        </AppText>
        <Touchable
          role="checkbox"
          aria-checked={participants.isAllSelected}
          onPress={participants.toggleAll}
          style={styles.line}
        >
          <Icon
            name={participants.isAllSelected ? "checkmark-circle" : "ellipse-outline"}
            color={themeColor}
          />
          <AppText size={13}>{translate("Select All")}</AppText>
        </Touchable>
      </View>
      <SearchField
        value={participants.query}
        placeholder={translate("Search")}
        onChangeText={participants.setQuery}
      />
      <RowSeparator />
    </View>
  );

  // Stands in for the rows as long as participants.shown is undefined: a retry button after a
  // failure, otherwise grey rows. A search without a match gives an empty array instead, and then
  // neither appears.
  const placeholder = participants.hasFailed ? (
    <TryAgain onPress={participants.retry} />
  ) : (
    <ContactRowPlaceholder />
  );

  // The selection is passed as extraData because the list skips rendering when its props are
  // unchanged, and ticking a follower leaves the data as it was. The header has its own touch
  // targets, so taps are handled even while the keyboard is open.
  return (
    <FlatList
      data={participants.shown}
      extraData={participants.selection}
      keyExtractor={({ seqid }) => `CreateGroupTalk${seqid}`}
      renderItem={({ item }) => (
        <FollowerRow
          follower={item}
          isSelected={participants.selection.has(item.seqid)}
          onToggle={participants.toggle}
        />
      )}
      windowSize={7}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={header}
      ListEmptyComponent={participants.shown ? undefined : placeholder}
      ItemSeparatorComponent={RowSeparator}
      style={styles.page}
      contentContainerStyle={styles.rows}
    />
  );
}

interface FollowerRowProps {
  follower: Follower;
  isSelected: boolean;
  /**
   * The row passes the follower's seqid, the same key by which the selection is looked up.
   */
  onToggle(email: string): void;
}

/**
 * Memoised, so that one tick renders one row again and not a list of up to a thousand chosen
 * followers. This holds only while follower and onToggle keep their identity, which is why
 * useGroupTalkForm wraps toggle in useCallback.
 */
const FollowerRow = memo(function FollowerRow({ follower, isSelected, onToggle }: FollowerRowProps) {
  return (
    <ZRContactView
      userAvatar={avatarPathOf(follower)}
      userName={follower.displayname || follower.email}
      userContactInfo={follower}
      showAccessoryView
      accessoryViewType={ZRContactViewAccessoryView.ROUND_CHECKBOX}
      accessoryViewLayoutOnchange={isSelected}
      onSelectItem={() => onToggle(follower.seqid)}
    />
  );
});

/**
 * The edit badge is positioned absolutely, so it lies over the picture's lower right corner and
 * takes no room in the header.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: Palette.color.COLOR_WHITE },
  rows: { paddingHorizontal: normalizePixel(20), paddingBottom: normalizePixel(100) },
  header: { gap: normalizePixel(12), paddingTop: normalizePixel(15) },
  avatar: { alignSelf: "center" },
  editBadge: {
    position: "absolute",
    right: 0,
    bottom: 0,
    padding: normalizePixel(6),
    borderWidth: 2,
    borderRadius: normalizePixel(16),
    borderColor: Palette.color.COLOR_WHITE,
  },
  title: { marginTop: 0 },
  line: { flexDirection: "row", alignItems: "center", gap: normalizePixel(5) },
  count: { flex: 1 },
});
