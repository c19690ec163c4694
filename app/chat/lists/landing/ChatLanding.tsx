import { StyleSheet, View } from "react-native";
import { PlusButton } from "@/chat/lists/rooms/PlusButton";
import type { RoomList } from "@/chat/lists/rooms/RoomList";
import { SwipeRoomList } from "@/chat/lists/rooms/SwipeRoomList";
import { useRoomList } from "@/chat/lists/rooms/useRoomList";
import { UnreadPill } from "@/chat/lists/rows/UnreadPill";
import { ScreenContainer } from "@/components/ScreenContainer";
import { UnderlineTabButton } from "@/components/UnderlineTabButton";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { type ChatTab, useChatLanding } from "./useChatLanding";

/** The member's private chats and group talks, on two tabs. */
export function ChatLanding() {
  const landing = useChatLanding();
  const tabButton = (tab: ChatTab, list: RoomList) => (
    <UnderlineTabButton
      title={translate(tab)}
      badge={<UnreadTotal list={list} />}
      isSelected={landing.tab === tab}
      onPress={() => landing.selectTab(tab)}
    />
  );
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
      <View role="tablist" style={styles.tabs}>
        {tabButton("Message", landing.chats)}
        {tabButton("Group Talk", landing.talks)}
      </View>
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

function UnreadTotal({ list }: { list: RoomList }) {
  return <UnreadPill count={useRoomList(list).unread} />;
}

const styles = StyleSheet.create({
  flat: { boxShadow: "none" },
  tabs: { flexDirection: "row", backgroundColor: Palette.color.COLOR_WHITE },
});
