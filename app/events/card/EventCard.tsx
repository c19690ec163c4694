/*
 * Draws one event as a card and hands each tap to the list's `actions`, so the card makes no
 * server call itself. The record it shows comes from `useShown`, which joins the list's copy with
 * what `eventChanges` knows. Like and attendance each pass through `usePendingChoice`: the hook
 * gives the value to draw and calls the matching action when the member chooses. That action's
 * promise is returned to the hook.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { ImageButton } from "@/components/buttons/ImageButton";
import { Touchable } from "@/components/buttons/Touchable";
import { usePendingChoice } from "@/components/hooks/usePendingChoice";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useShown } from "@/core/recordChanges";
import { getInitials } from "@/core/text/getInitials";
import { type EventBean, isGoing } from "@/events/EventBean";
import { eventChanges } from "@/events/eventChanges";
import { ClippedHtml } from "@/posts/model/ClippedHtml";
import { CommentButton, LikeButton } from "@/posts/model/card/ReactionButtons";
import { EventFacts } from "./EventFacts";
import { EventPicture } from "./EventPicture";
import { attendeesText, cardDateLine } from "./eventTexts";
import { RsvpSwitch } from "./RsvpSwitch";

/** What a card reports to its list, which does the calling. */
export interface EventCardActions {
  onPressEvent(event: EventBean): void;
  onPressActionLike(event: EventBean, liked: boolean): Promise<unknown>;
  /**
   * `going` is the answer the member wants, not the present one: true to attend, false to cancel.
   */
  onRSVPAction(event: EventBean, going: boolean): Promise<void>;
  onPressEventComment(event: EventBean): void;
  onPressViewAttendees(event: EventBean): void;
  onPressMore(event: EventBean): void;
}

interface EventCardProps {
  /**
   * The list's own copy, which may be behind a change made elsewhere. It serves only as the input
   * of `useShown`.
   */
  eventInfo: EventBean;
  actions: EventCardActions;
}

/**
 * `memo` compares props by identity, so a list should pass the same `actions` object on each
 * render; a new one would draw every card again.
 */
export const EventCard = memo(({ eventInfo, actions }: EventCardProps) => {
  // Everything below reads `event`, including what the actions receive. Using `eventInfo` there
  // could bring back an old like or count.
  const event = useShown(eventChanges, eventInfo);
  // The like button needs a toggle, the hook's third item; the attendance switch below names its
  // choice, so it takes the second.
  const [liked, , toggleLike] = usePendingChoice(event.isLiked, (choice) =>
    actions.onPressActionLike(event, choice),
  );
  // "CANC" and "" both count as not going, since `isGoing` accepts "RSVP" alone.
  const [going, reserve] = usePendingChoice(isGoing(event), (choice) => actions.onRSVPAction(event, choice));
  // Only "N" closes the event to answers: "" still shows the status, the attendee count and the
  // switch, just as "Y" does.
  const takesAnswers = event.rsvpRequired !== "N";

  // The row with attendees and the switch lies outside the large touch area, so a tap between its
  // controls does not open the event. The like and comment buttons lie inside it. A description of
  // "" is left out altogether, which also saves the gap it would take up in the body.
  return (
    <View role="article" aria-label={event.eventName} style={styles.card}>
      {/* Not one element for screen readers, which must reach the buttons inside. */}
      <Touchable role="link" accessible={false} onPress={() => actions.onPressEvent(event)}>
        <EventPicture imageName={event.imageName} />
        <View style={styles.body}>
          <EventFacts event={event} dateLine={cardDateLine(event)} showStatus={takesAnswers} lines={2}>
            <ImageButton
              label={translate("Event options")}
              imagePath={AppImages.icon_header_more_normal.img}
              onPress={() => actions.onPressMore(event)}
              style={styles.more}
            />
          </EventFacts>
          <AppText role="heading" font="bold" size={16} numberOfLines={4}>
            {event.eventName}
          </AppText>
          {event.eventDesc !== "" && <ClippedHtml html={event.eventDesc} />}
        </View>
        <View style={styles.footer}>
          <LikeButton liked={liked} count={event.totalLike} disabled={false} onPress={toggleLike} />
          <CommentButton
            count={event.totalComments}
            disabled={!event.allowComment}
            onPress={() => actions.onPressEventComment(event)}
          />
          <Creator event={event} />
        </View>
      </Touchable>
      {takesAnswers && (
        <View style={[styles.footer, styles.answers]}>
          <Touchable onPress={() => actions.onPressViewAttendees(event)} style={styles.attendees}>
            <AppText font="semiBold" size={13} color={Palette.color.COLOR_WARM_GREY}>
              {attendeesText(event.totalReserved)}
            </AppText>
          </Touchable>
          <RsvpSwitch event={event} going={going} onChange={reserve} />
        </View>
      )}
    </View>
  );
});

/**
 * Declared after the card that uses it, which works because the card is not rendered until the
 * module has loaded. Without a display name, the avatar's title is "ZR" instead of initials.
 */
const Creator = ({ event }: { event: EventBean }) => (
  <View style={styles.creator}>
    <AvatarImage
      size={normalizePixel(20)}
      source={{ uri: getMediaURL(event.avatar) }}
      title={event.displayName ? getInitials(event.displayName) : "ZR"}
    />
    <AppText size={12} numberOfLines={1} color={Palette.color.COLOR_WARM_GREY} style={styles.name}>
      {event.displayName}
    </AppText>
  </View>
);

/**
 * Shared by the body and both footer rows, so that text and buttons line up at the same side
 * margin.
 */
const inset = normalizePixel(14);
/**
 * `footer` lays out both rows, and `answers` adds just the dividing line. In the creator's part,
 * `flex` takes the width the buttons leave, and `flexShrink` lets a long name give way, so the
 * avatar keeps its place.
 */
const styles = StyleSheet.create({
  card: {
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_WHITE,
    boxShadow: "0 1px 4px rgba(0, 0, 0, 0.12)",
  },
  body: { gap: normalizePixel(6), paddingHorizontal: inset, paddingTop: inset },
  more: { width: normalizePixel(32), height: normalizePixel(36) },
  footer: { flexDirection: "row", alignItems: "center", gap: normalizePixel(18), paddingHorizontal: inset },
  answers: { borderTopWidth: 1, borderColor: Palette.color.COLOR_BORDER_GREY },
  attendees: { flex: 1, justifyContent: "center", height: normalizePixel(48) },
  creator: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "flex-end",
    gap: normalizePixel(6),
  },
  name: { flexShrink: 1 },
});
