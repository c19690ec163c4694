/*
 * Draws one list of event cards from the state it is given. Rows and paging come in `list`, and
 * `actions` is passed on to each card, so nothing is loaded or changed here.
 */
import { StyleSheet, View } from "react-native";
import { PagedList } from "@/components/lists/PagedList";
import { EventCardSkeleton } from "@/components/skeleton/EventCardSkeleton";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { EventCard } from "@/events/card/EventCard";
import type { EventListState } from "./useEventList";

/**
 * The flag does not filter anything; it only picks the text for an empty list.
 */
export function EventCards({ list, actions, isGoingTab }: EventListState) {
  return (
    <PagedList
      testID="event-list"
      list={list}
      renderItem={(event) => <EventCard eventInfo={event} actions={actions} />}
      skeleton={<EventCardSkeleton />}
      empty={translate(
        isGoingTab ? "You are not going to any event." : "There are no upcoming events currently.",
      )}
      ItemSeparatorComponent={Gap}
      initialNumToRender={2}
      maxToRenderPerBatch={3}
      windowSize={7}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
}

/**
 * Declared outside the component, because an inline one would be a new component type on each
 * render and be mounted afresh.
 */
const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  list: { backgroundColor: Palette.color.COLOR_WHITE_FIVE },
  content: { padding: normalizePixel(10) },
  gap: { height: normalizePixel(10) },
});
