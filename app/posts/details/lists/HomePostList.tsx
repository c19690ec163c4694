/*
 * Shows the member's posts and drafts under a header. PostTabs gets no props, so its lists ask
 * without a community and the favourites tab is left out.
 */
import { StyleSheet } from "react-native";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { PostTabs } from "./PostTabs";

/** The member's posts and drafts in all communities. */
export function HomePostList({ route }: ScreenProps<"HomePostList">) {
  // The params are optional here, and opening the screen without them leaves the header without a
  // title.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={route.params?.title}
      goBack={NavigationService.goBack}
      containerHeaderStyle={styles.bar}
    >
      <PostTabs />
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({ bar: { boxShadow: "none" } });
