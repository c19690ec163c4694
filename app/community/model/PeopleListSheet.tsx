import { type Ref, useCallback, useImperativeHandle, useState } from "react";
import { FlatList, StyleSheet, useWindowDimensions, View } from "react-native";
import { AppText } from "@/components/AppText";
import { TryAgain } from "@/components/buttons/TryAgain";
import { CommonStyles } from "@/components/CommonStyles";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { MemberRow } from "./widgets/MemberRow";

/** An entry of the server's like and reservation lists. */
export interface Person {
  userId?: string | number | null;
  displayName?: string | null;
  name?: string | null;
  avatar?: string | null;
}

export interface PeopleListSheetHandle {
  /** Replaces the people and opens the sheet. */
  openModal(list: readonly Person[]): void;
  /** Adds a page. Nobody shows twice. */
  appendLikesInfo(list: readonly Person[]): void;
}

interface PeopleListSheetProps {
  /** When given, even as null, the sheet lists likers rather than attendees. */
  likeCount?: number | null;
  rsvpCount?: number | null;
  /** Asks the host for the next page. */
  onEndReached?(): void;
  /** Given while a further page is missing because it failed. */
  onTryAgain?(): void;
  ref?: Ref<PeopleListSheetHandle>;
}

const renderPerson = ({ item }: { item: Person }) => (
  <MemberRow logoURL={getMediaURL(item.avatar)} title={item.displayName ?? item.name ?? ""} />
);

export function PeopleListSheet({
  likeCount,
  rsvpCount,
  onEndReached,
  onTryAgain,
  ref,
}: PeopleListSheetProps) {
  const { height } = useWindowDimensions();
  const [people, setPeople] = useState<readonly Person[]>([]);
  const [isOpen, setOpen] = useState(false);
  const close = useCallback(() => setOpen(false), []);
  useImperativeHandle(
    ref,
    () => ({
      openModal(list) {
        setPeople(list);
        setOpen(true);
      },
      appendLikesInfo: (list) =>
        setPeople((shown) => [
          ...shown,
          ...list.filter(({ userId }) => !userId || !shown.some((person) => person.userId === userId)),
        ]),
    }),
    [],
  );

  const header =
    likeCount === undefined
      ? translate("%s people RSVP'd").replace("%s", String(rsvpCount || people.length))
      : translate("%s people liked.").replace("%s", String(likeCount ?? people.length));
  return (
    <BottomSheet visible={isOpen} onClose={close} height={height * 0.5} expandedHeight={height * 0.8}>
      <AppText role="heading" font="semiBold" color={Palette.color.COLOR_WARM_GREY} style={styles.header}>
        {header}
      </AppText>
      <View style={CommonStyles.lineSeparator} />
      <FlatList
        role="list"
        data={people}
        keyExtractor={({ userId }, index) => `${userId}_${index}`}
        renderItem={renderPerson}
        onEndReached={onEndReached && (() => onEndReached())}
        onEndReachedThreshold={0.8}
        ListFooterComponent={onTryAgain && <TryAgain onPress={onTryAgain} />}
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
