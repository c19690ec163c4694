/*
 * Puts together the screen of one event: a header with its name and options button, the comment
 * thread with the event's card on top, and the sheet of likers. useEventDetails holds the data and
 * the actions, and this component chooses what to draw from them. Until there is an event or a
 * loaded list of comments, the skeleton takes the thread's place.
 */
import { StyleSheet } from "react-native";
import { PeopleListSheet } from "@/community/model/PeopleListSheet";
import { AppText } from "@/components/AppText";
import { ImageButton } from "@/components/buttons/ImageButton";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { CommentThread } from "@/posts/details/comments/CommentThread";
import { EventDetailsSkeleton } from "./EventDetailsSkeleton";
import { useEventDetails } from "./useEventDetails";
import { ZRCommunityEventView } from "./ZRCommunityEventView";

export function EventDetails({ route }: ScreenProps<"EventDetails">) {
  const { event, isGone, thread, likersSheet, showLikers, openMenu } = useEventDetails(route.params.eventId);
  // Undefined until an event has loaded, so the header has no button at a time when openMenu would
  // do nothing.
  const more = event && (
    <ImageButton
      label={translate("Event options")}
      imagePath={AppImages.icon_header_more_normal.img}
      size={25}
      onPress={openMenu}
      style={styles.more}
    />
  );

  // The thread can be drawn without an event, and then has no card above it and takes no comments.
  // An event that is already on screen stays there when a later answer names none, because the
  // message needs both `isGone` and a missing event.
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={event?.eventName}
        headerTitleStyle={styles.title}
        goBack={NavigationService.goBack}
        containerHeaderStyle={styles.bar}
        rightContent={more}
      >
        {isGone && !event && (
          <AppText centered style={styles.gone}>
            {translate("This event is no longer available.")}
          </AppText>
        )}
        {/* The thread stays through a new try, as its composer may hold a comment. */}
        {event || thread.list.isLoaded ? (
          <CommentThread
            thread={thread}
            header={event && <ZRCommunityEventView eventInfo={event} onTapLike={showLikers} />}
            allowComment={event?.allowComment ?? false}
            isPublished={event !== undefined}
          />
        ) : (
          <EventDetailsSkeleton />
        )}
        <PeopleListSheet {...likersSheet} />
      </ScreenContainer>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  bar: { boxShadow: "none" },
  title: { fontSize: normalizePixel(16) },
  gone: { padding: normalizePixel(16) },
  more: { width: normalizePixel(52), height: normalizePixel(48) },
});
