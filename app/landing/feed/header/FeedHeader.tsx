import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { DrawingGuard } from "@/components/frames/DrawingGuard";
import { normalizePixel } from "@/core/look/metrics";
import { CommunityRow } from "./CommunityRow";
import { InterestCard } from "./InterestCard";
import { QuickLinks } from "./QuickLinks";

/** What stands above the posts. Each part reads its own state, so a change to the posts draws none of it. */
export const FeedHeader = memo(function FeedHeader({ isCollapsed }: { isCollapsed: boolean }) {
  return (
    <>
      <DrawingGuard>{!isCollapsed && <CommunityRow />}</DrawingGuard>
      <View style={styles.links}>
        <QuickLinks />
      </View>
      <InterestCard />
    </>
  );
});

const styles = StyleSheet.create({
  links: { marginTop: normalizePixel(5), marginBottom: normalizePixel(10) },
});
