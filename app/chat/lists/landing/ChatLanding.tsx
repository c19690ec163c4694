/*
 * Lays out the chat landing: a header with a plus button, two tabs with unread counts, and the
 * room list of the chosen tab. State and actions come from useChatLanding, which swaps the list,
 * the refresh and the create action together when the tab changes, so a single SwipeRoomList
 * serves both.
 */
import { StyleSheet } from "react-native";
import { PlusButton } from "@/chat/lists/rooms/PlusButton";
import type { RoomList } from "@/chat/lists/rooms/RoomList";
import { SwipeRoomList } from "@/chat/lists/rooms/SwipeRoomList";
import { useRoomList } from "@/chat/lists/rooms/useRoomList";
import { UnreadPill } from "@/chat/lists/rows/UnreadPill";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { UnderlineTabs } from "@/components/UnderlineTabs";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { useChatLanding } from "./useChatLanding";

/** The member's private chats and group talks, on two tabs. */
export function ChatLanding() {
  const landing = useChatLanding();
  // tabPresses grows at each press, even on the tab already shown, so the list receives a new
  // value every time.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("zarnel Chat")}
      containerHeaderStyle={styles.flat}
      goBack={NavigationService.goBack}
      rightContent={
        <PlusButton
          label={translate(landing.tab === "Message" ? "New chat" : "Create Group Talk")}
          onPress={landing.create}
        />
      }
    >
      <UnderlineTabs
        tabs={["Message", "Group Talk"]}
        selected={landing.tab}
        onSelect={landing.selectTab}
        renderBadge={(tab) => <UnreadTotal list={tab === "Message" ? landing.chats : landing.talks} />}
      />
      <SwipeRoomList
        list={landing.list}
        scrollsToTop={landing.tabPresses}
        onRefresh={landing.refresh}
        onOpen={landing.openRoom}
        onDelete={landing.deleteEntry}
      />
    </ScreenContainer>
  );
}

/**
 * A component of its own because useRoomList is a hook, which the renderBadge callback must not
 * call directly.
 */
function UnreadTotal({ list }: { list: RoomList }) {
  return <UnreadPill count={useRoomList(list).unread} />;
}

const styles = StyleSheet.create({
  flat: { boxShadow: "none" },
});
