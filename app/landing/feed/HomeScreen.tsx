/*
 * Lays out the home screen: a header with the community title, the feed list below it, and the
 * chatbot button beside the container. One piece of local state, whether the top is folded, drives
 * both the header's look and the `FeedHeader` handed to the list. The title and its colour come
 * from outside that state, so folding changes only size, line count and what stands to the left.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { HeaderChatButton } from "@/components/buttons/HeaderChatButton";
import { MyAvatarButton } from "@/components/buttons/MyAvatarButton";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ThemedScreenContainer } from "@/components/frames/ThemedScreenContainer";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Constant } from "@/core/Constant";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { useAppSelector } from "@/store/hooks";
import { ChatbotButton } from "./ChatbotButton";
import { FeedList } from "./FeedList";
import { DiscoverButton } from "./header/DiscoverButton";
import { FeedHeader } from "./header/FeedHeader";
import { SocketTrace } from "./SocketTrace";

/** The news feed. A tap on the title folds the row of communities away, and back. */
export function HomeScreen() {
  // Held here because the screen header and the list header must change together. Folding removes
  // the community row with its own search button, so a smaller one of 36 units appears left of the
  // title, which goes from size 20 on one line to size 16 on up to two.
  const [isCollapsed, setCollapsed] = useState(false);
  // Undefined while there is no profile or theme; the heading is then empty.
  const title = useAppSelector((state) => state.loginReducer.profile?.myTheme?.cmntTitle);
  const themeColor = useThemeColor();

  // `SocketTrace` comes last, outside the container, so its absolutely placed box lies over the
  // feed instead of taking room from it.
  return (
    <AboveKeyboard>
      <ThemedScreenContainer
        enableTitleOnClick
        onChangeTitleButton={() => setCollapsed(!isCollapsed)}
        leftContent={isCollapsed && <DiscoverButton size={36} />}
        leftContentStyle={isCollapsed ? styles.besideSearch : styles.beforeTitle}
        customHeaderTitleView={
          <AppText
            role="heading"
            font="script"
            size={isCollapsed ? 16 : 20}
            color={themeColor}
            numberOfLines={isCollapsed ? 2 : 1}
            adjustsFontSizeToFit
          >
            {title}
          </AppText>
        }
        rightContent={
          <View style={styles.buttons}>
            <HeaderChatButton />
            <MyAvatarButton onPress={() => NavigationService.navigate("Profile", { isNormalScreen: true })} />
          </View>
        }
        contentStyle={styles.content}
      >
        <FeedList header={<FeedHeader isCollapsed={isCollapsed} />} />
      </ThemedScreenContainer>
      <ChatbotButton />
      {Constant.SOCKET.SHOW_SOCKET_DEBUG && <SocketTrace />}
    </AboveKeyboard>
  );
}

/**
 * The zero padding lets the posts reach the container's edges.
 */
const styles = StyleSheet.create({
  beforeTitle: { paddingStart: normalizePixel(15), paddingEnd: 0 },
  besideSearch: { paddingStart: normalizePixel(10), paddingEnd: normalizePixel(5) },
  buttons: { flexDirection: "row", alignItems: "center", gap: normalizePixel(5) },
  content: { padding: 0, backgroundColor: Palette.color.COLOR_PALE_GREY },
});
