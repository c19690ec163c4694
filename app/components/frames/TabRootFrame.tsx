/*
 * Fills in `ThemedScreenContainer` for a tab's root screen, with the chat button and, unless
 * hidden, the avatar on the right.
 */
import { StyleSheet, View } from "react-native";
import { HeaderChatButton } from "@/components/buttons/HeaderChatButton";
import { MyAvatarButton } from "@/components/buttons/MyAvatarButton";
import { CommonStyles } from "@/components/CommonStyles";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { ThemedScreenContainer, type ThemedScreenContainerProps } from "./ThemedScreenContainer";

const openProfile = () => NavigationService.navigate("Profile", { isNormalScreen: true });

/** The frame of a tab's root screen, with the ways into chat and the profile. */
export function TabRootFrame({
  hideAvatar,
  ...props
}: ThemedScreenContainerProps & { hideAvatar?: boolean }) {
  // The caller's props are spread last, so they replace these defaults instead of adding to them.
  // A `contentStyle` of its own, for instance, brings back the card's padding unless it sets one.
  return (
    <ThemedScreenContainer
      leftContentStyle={styles.left}
      contentStyle={styles.content}
      rightContent={
        <View style={CommonStyles.headerRightArea}>
          <HeaderChatButton />
          {!hideAvatar && <MyAvatarButton onPress={openProfile} />}
        </View>
      }
      {...props}
    />
  );
}

/**
 * The zero padding undoes the card's own, so content reaches the edges.
 */
const styles = StyleSheet.create({
  left: { paddingHorizontal: normalizePixel(10) },
  content: { padding: 0 },
});
