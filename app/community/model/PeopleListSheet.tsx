/*
 * Shows a bottom sheet with a count as its heading and a paged list of people below. One component
 * serves both likers and attendees, and the presence of `likeCount` decides which heading it gets.
 * Rows, open state and closing come from `usePeopleSheet`, so the sheet holds no state of its own.
 */
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { PagedList } from "@/components/lists/PagedList";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { Person, usePeopleSheet } from "./usePeopleSheet";
import { MemberRow } from "./widgets/MemberRow";

/**
 * Derived from the hook, so that its `sheet` can be spread into the props and the two cannot drift
 * apart.
 */
type SheetState = ReturnType<typeof usePeopleSheet>["sheet"];

interface PeopleListSheetProps extends SheetState {
  /** When given, even as null, the sheet lists likers rather than attendees. */
  likeCount?: number | null;
  /**
   * Null, absent or 0 falls back to the number of rows held.
   */
  rsvpCount?: number | null;
}

const renderPerson = ({ avatar, displayName, name }: Person) => (
  <MemberRow logoURL={getMediaURL(avatar)} title={displayName ?? name ?? ""} />
);

/** Who likes or attends something. `usePeopleSheet` fills it. */
export function PeopleListSheet({ list, isOpen, onClose, likeCount, rsvpCount }: PeopleListSheetProps) {
  const { height } = useWindowDimensions();
  // Counts the rows the list holds now, which in a paged list may be fewer than the total.
  const count = list.rows.length;
  // Only undefined selects attendees. With 3 rows, a `likeCount` of null reads as 3 but 0 stays 0,
  // whereas an `rsvpCount` of 0 also becomes 3.
  const header =
    likeCount === undefined
      ? translate("%s people RSVP'd").replace("%s", String(rsvpCount || count))
      : translate("%s people liked.").replace("%s", String(likeCount ?? count));
  return (
    <BottomSheet visible={isOpen} onClose={onClose} height={height * 0.5} expandedHeight={height * 0.8}>
      <AppText role="heading" font="semiBold" color={Palette.color.COLOR_WARM_GREY} style={styles.header}>
        {header}
      </AppText>
      <View style={CommonStyles.lineSeparator} />
      <PagedList
        role="list"
        list={list}
        renderItem={renderPerson}
        pullToRefresh={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: normalizePixel(20), paddingBottom: normalizePixel(12) },
  list: { paddingHorizontal: normalizePixel(20), paddingVertical: normalizePixel(6) },
});
