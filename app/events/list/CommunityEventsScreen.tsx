/*
 * Shows the events of one community under two tabs, all of them and those the member is going to.
 * One hook supplies both lists, the tab choice and the sheet of people. The button for a new event
 * appears only for an owner or admin.
 */
import { View } from "react-native";
import { PeopleListSheet } from "@/community/model/PeopleListSheet";
import { isOwnerOrAdmin } from "@/community/model/standing";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { AddEventButton } from "./AddEventButton";
import { EventCards } from "./EventCards";
import { EventTabRow } from "./EventTabRow";
import { useCommunityEvents } from "./useCommunityEvents";

export function CommunityEventsScreen({ route }: ScreenProps<"Event">) {
  const { cmnt } = route.params;
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Events")}
      goBack={NavigationService.goBack}
      rightContent={isOwnerOrAdmin(cmnt.role) && <AddEventButton cmnt={cmnt} />}
    >
      <CommunityEvents cmntId={cmnt.cmntId} />
    </ScreenContainer>
  );
}

/**
 * Both lists stay mounted and a style decides which one is seen, so changing tabs does not throw
 * away a list's own state, such as its scroll position. The single sheet serves the cards of both.
 */
function CommunityEvents({ cmntId }: { cmntId?: number }) {
  const { all, going, sheet, isGoingTab, selectTab } = useCommunityEvents(cmntId);
  return (
    <>
      <EventTabRow isGoingTab={isGoingTab} onSelect={selectTab} />
      <View style={isGoingTab ? CommonStyles.hideComponent : CommonStyles.defaultFlex}>
        <EventCards {...all} />
      </View>
      <View style={isGoingTab ? CommonStyles.defaultFlex : CommonStyles.hideComponent}>
        <EventCards {...going} />
      </View>
      <PeopleListSheet {...sheet} />
    </>
  );
}
