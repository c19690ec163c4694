/*
 * Draws the full card of one event: pictures, facts, name and two HTML texts, then a footer with
 * the reactions and the RSVP switch. The parent's record first goes through useEventAnswers, and
 * the card is drawn from the event that comes back, so that changes noted in eventChanges can show
 * here. The like button and the switch take both their value and their action from that same hook.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { HtmlView } from "@/components/html/HtmlView";
import { ImageSwiper } from "@/components/pager/ImageSwiper";
import { usePictureViewer } from "@/components/pictureViewer/usePictureViewer";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { EventFacts } from "@/events/card/EventFacts";
import { EventPicture } from "@/events/card/EventPicture";
import { headerDateLine } from "@/events/card/eventTexts";
import { RsvpSwitch } from "@/events/card/RsvpSwitch";
import type { EventBean } from "@/events/EventBean";
import { LikeButton } from "@/posts/model/card/ReactionButtons";
import { commentsText, likesText } from "@/posts/model/reactionTexts";
import { useEventAnswers } from "./useEventAnswers";

interface ZRCommunityEventViewProps {
  eventInfo: EventBean;
  /** Asks to see who liked the event. */
  onTapLike(event: EventBean): void;
}

/** The card above an event's comments. Unlike a list's card, it sends the like and the RSVP itself. */
export function ZRCommunityEventView({ eventInfo, onTapLike }: ZRCommunityEventViewProps) {
  const { event, liked, toggleLike, going, reserve } = useEventAnswers(eventInfo);
  // The viewer gets the whole list of URLs and the tapped index. A name without a URL therefore
  // becomes an empty string and is not dropped: of three pictures, losing the second would leave
  // index 2 pointing past the end.
  const { openViewer, viewer } = usePictureViewer();
  // The default covers an event without a picture list. Such an event, like one with an empty
  // list, falls back to the single EventPicture.
  const { images = [], totalLike } = event;

  // A tap on the like count opens the list of likers when there are some; at 0 there is nobody to
  // list, so the same tap toggles the member's own like. The status pill and the RSVP switch test
  // the same field for "Y", so they appear together or not at all.
  return (
    <View>
      {images.length > 0 ? (
        <ImageSwiper
          images={images}
          handleImagePress={(index) =>
            openViewer(
              images.map((name) => getMediaURL(name) ?? ""),
              index,
            )
          }
        />
      ) : (
        <EventPicture imageName={event.imageName} />
      )}
      <View style={styles.body}>
        <EventFacts event={event} dateLine={headerDateLine(event)} showStatus={event.rsvpRequired === "Y"} />
        <AppText font="bold" size={18}>
          {event.eventName}
        </AppText>
        <HtmlView html={event.eventDesc} />
        <HtmlView html={event.eventContent} />
      </View>
      <View style={styles.footer}>
        <View style={styles.reactions}>
          <LikeButton liked={liked} disabled={false} onPress={toggleLike} />
          <Touchable hitSlop={8} onPress={totalLike > 0 ? () => onTapLike(event) : toggleLike}>
            <AppText {...smallPrint}>{likesText(totalLike)}</AppText>
          </Touchable>
          <AppText {...smallPrint} style={styles.comments}>
            {commentsText(event.totalComments)}
          </AppText>
        </View>
        <RsvpSwitch event={event} going={going} onChange={reserve} />
      </View>
      <View style={CommonStyles.bigSectionSeparator} />
      {viewer}
    </View>
  );
}

/**
 * `as const` keeps "semiBold" a literal type; it would otherwise widen to string when the object
 * is spread into AppText.
 */
const smallPrint = { font: "semiBold", size: 13, color: Palette.color.COLOR_WARM_GREY } as const;

const inset = normalizePixel(14);
const styles = StyleSheet.create({
  body: { gap: normalizePixel(8), padding: inset },
  footer: { paddingHorizontal: inset, borderTopWidth: 1, borderColor: Palette.color.COLOR_BORDER_GREY },
  reactions: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
  comments: { marginStart: "auto" },
});
