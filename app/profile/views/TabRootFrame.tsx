/*
 * Wraps a tab's root screen in the themed container and fills the right of its header with the
 * chat button and, unless hidden, the member's avatar, which opens the profile.
 */
import { StyleSheet, View } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { HeaderChatButton } from "@/components/HeaderChatButton";
import { MyAvatarButton } from "@/components/MyAvatarButton";
import { ThemedScreenContainer, type ThemedScreenContainerProps } from "@/components/ThemedScreenContainer";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";

const openProfile = () => NavigationService.navigate("Profile", { isNormalScreen: true });

/** The frame of a tab's root screen, with the ways into chat and the profile. */
export function TabRootFrame({
  hideAvatar,
  ...props
}: ThemedScreenContainerProps & { hideAvatar?: boolean }) {
  // The caller's props are spread last, so a style or rightContent passed in replaces the one set
  // here as a whole. With a rightContent of the caller's own, hideAvatar changes nothing.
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

const styles = StyleSheet.create({
  left: { paddingHorizontal: normalizePixel(10) },
  content: { padding: 0 },
});
