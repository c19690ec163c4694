/*
 * Draws the notification screen of a single community. The hook supplies the paged rows, a
 * snapshot of what has been loaded and the tap handler; the rows go to the list and the snapshot
 * goes to the "Manage" screen through the header button.
 */
import { memo } from "react";
import { View } from "react-native";
import type { NotificationBean } from "@/chat/engine/notifications/NotificationBean";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { PagedList } from "@/components/lists/PagedList";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { NotificationRow, NotificationRowPlaceholder } from "./NotificationRow";
import { useNotificationList } from "./useNotificationList";

/**
 * A row is drawn again only when its record or handler changes. Opening a record replaces just
 * that one object in the list, so the other rows can be skipped.
 */
const Row = memo(
  ({ record, onOpen }: { record: NotificationBean; onOpen(record: NotificationBean): void }) => (
    <NotificationRow notificationInfo={record} onPressItem={() => onOpen(record)} />
  ),
);

export function CommunityNotificationList({ route }: ScreenProps<"NOTIFICATION">) {
  const { cmntId } = route.params.community;
  const { list, loaded, open } = useNotificationList("CommunityNotification", cmntId);
  // Passes on the rows, next page and page count as they stand at the tap, so what has been loaded
  // here travels with the navigation.
  const manage = () =>
    NavigationService.navigate("ManageMainNotification", {
      initialCommunityNotification: loaded,
      isFromCommunityNotification: true,
      communityId: cmntId,
    });

  // The loading caption reads "3 /5" for next page 3 of 5, and is left out while the page count is
  // unknown or 0.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Notifications")}
      goBack={NavigationService.goBack}
      rightContent={<HeaderTextButton title={translate("Manage")} onPress={manage} />}
    >
      <View style={CommonStyles.lineSeparator} />
      <PagedList
        testID="community-notifications"
        list={list}
        renderItem={(record) => <Row record={record} onOpen={open} />}
        skeleton={<NotificationRowPlaceholder />}
        empty={translate("No list available")}
        loadingCaption={loaded.totalPages ? `${loaded.nextPage} /${loaded.totalPages}` : undefined}
        initialNumToRender={6}
        maxToRenderPerBatch={6}
        windowSize={7}
      />
    </ScreenContainer>
  );
}
