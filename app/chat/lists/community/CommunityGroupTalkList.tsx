/*
 * Lays out a community's talks as a swipeable list under a header. `useCommunityTalks` supplies
 * the list and the actions for opening and deleting, so this component holds no state and only
 * decides who sees the create button.
 */
import { PlusButton } from "@/chat/lists/rooms/PlusButton";
import { SwipeRoomList } from "@/chat/lists/rooms/SwipeRoomList";
import { isOwnerOrAdmin } from "@/community/model/standing";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { useCommunityTalks } from "./useCommunityTalks";

/** The group-talk tab of a community. */
export function CommunityGroupTalkList({ route }: ScreenProps<"GROUPTALK">) {
  const { community } = route.params;
  const { list, openTalk, deleteTalk } = useCommunityTalks(community);
  // For any other role this is false, and React renders nothing in the header's right slot.
  const canCreate = isOwnerOrAdmin(community.role);
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Group Talk")}
      goBack={NavigationService.goBack}
      // The tab bar below keeps clear of the home indicator.
      contentContainerStyle={{ paddingBottom: 0 }}
      rightContent={
        canCreate && (
          <PlusButton
            label={translate("Create Group Talk")}
            onPress={() => NavigationService.push("CreateGroupTalk", { cmnt: community })}
          />
        )
      }
    >
      <SwipeRoomList list={list} onOpen={openTalk} onDelete={deleteTalk} />
    </ScreenContainer>
  );
}
