/*
 * Shows the owned and the followed communities as two sections in one scrolling list, each with
 * its own selection and action. `useManageCommunities` owns the data, and `linesOf` flattens each
 * section into a band followed by rows of tiles. A tap goes to `toggle`, the hook answers with a
 * new `selectedId`, and the band's button then calls `confirm` for that section. The footer offers
 * either a retry or the next page, not both.
 */
import { StyleSheet, View } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { TryAgain } from "@/components/buttons/TryAgain";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { SkeletonTile } from "@/components/skeleton/SkeletonTile";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { RefreshControl } from "@/platform/lists/RefreshControl";
import { MembershipTile } from "./MembershipTile";
import { type ManagedSection, useManageCommunities } from "./useManageCommunities";

const { color: colors } = Palette;
/**
 * Sets both how many tiles `linesOf` puts in a row and the width of a cell, so the two stay in
 * step.
 */
const COLUMNS = 3;
const TILE_SIZE = 100;

/** A section's band or, with `tiles`, one row of its grid. */
interface Line {
  /**
   * Made from the section's title, plus the row number for a grid row; the two sections need
   * different titles to keep the keys unique.
   */
  key: string;
  section: ManagedSection;
  /**
   * An empty array still means a grid row; leaving the field out is what marks a band.
   */
  tiles?: CommunityInfoBean[];
}

/** An empty grid keeps one row, for its height and its skeleton. */
function linesOf(section: ManagedSection): Line[] {
  const { title, communities } = section;
  // Seven communities give three rows of 3, 3 and 1, cut at 0, 3 and 6. With none, the length of 0
  // falls back to 1 and the slice is empty.
  const rows = Array.from({ length: Math.ceil(communities.length / COLUMNS) || 1 }, (_, row) => ({
    key: `${title} ${row}`,
    section,
    tiles: communities.slice(row * COLUMNS, (row + 1) * COLUMNS),
  }));
  return [{ key: title, section }, ...rows];
}

/** Lets the member delete a community of their own, or leave one that they follow. */
export function ManageCommunity() {
  const { own, followed, isLoaded, hasFailed, retry, isRefreshing, hasMore, loadMore, refresh, toggle } =
    useManageCommunities();

  function renderLine({ section, tiles }: Line) {
    if (!tiles) return <SectionBand section={section} />;
    // A section that fits in one row gets a minimum height, so a short or empty one still fills a
    // quarter of the screen. The skeleton goes away after a failure too, when the footer shows the
    // retry. Comparing ids gives each tile true or false, never undefined, which makes it a
    // checkbox.
    return (
      <View style={[styles.row, section.communities.length <= COLUMNS && styles.onlyRow]}>
        {!isLoaded && !hasFailed && <SkeletonTile size={TILE_SIZE} />}
        {tiles.map((community) => (
          <View key={community.cmntId} style={styles.cell}>
            <MembershipTile
              community={community}
              iconSize={TILE_SIZE}
              selected={community.cmntId === section.selectedId}
              onPress={toggle}
            />
          </View>
        ))}
      </View>
    );
  }

  return (
    <ScreenContainer edgeToEdge headerTitle="My Community" goBack={NavigationService.goBack}>
      <BackToTopList
        testID="managed-communities"
        data={[own, followed].flatMap(linesOf)}
        renderItem={({ item }) => renderLine(item)}
        showsVerticalScrollIndicator={false}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        ListFooterComponent={
          <View style={styles.footer}>
            {hasFailed && <TryAgain onPress={retry} />}
            {hasMore && !hasFailed && (
              <Touchable onPress={loadMore} style={styles.more}>
                <AppText size={10} color={colors.COLOR_ZARNEL_APRICOT_TWO}>
                  Load More Community
                </AppText>
              </Touchable>
            )}
          </View>
        }
      />
    </ScreenContainer>
  );
}

function SectionBand({ section }: { section: ManagedSection }) {
  // Compared with undefined rather than tested for truth, so an id of 0 would count as a
  // selection.
  const disabled = section.selectedId === undefined;
  return (
    <View style={styles.band}>
      <AppText role="heading" font="bold" size={15}>
        {section.title}
      </AppText>
      <Touchable hitSlop={8} disabled={disabled} onPress={section.confirm} style={styles.action}>
        <AppText
          font="bold"
          size={13}
          color={disabled ? colors.COLOR_PLACEHOLDER_LIGHT_GREY : colors.COLOR_BROWNIES_GREY}
        >
          {section.action}
        </AppText>
      </Touchable>
    </View>
  );
}

/**
 * Cells have a fixed share of the width, about 33.3%, so a lone tile in the last row stays in the
 * first column instead of stretching.
 */
const styles = StyleSheet.create({
  band: {
    paddingHorizontal: normalizePixel(20),
    paddingVertical: normalizePixel(10),
    backgroundColor: colors.COLOR_BORDER_GREY,
  },
  action: { alignSelf: "flex-end", justifyContent: "center", height: normalizePixel(35) },
  row: { flexDirection: "row", paddingHorizontal: normalizePixel(10) },
  onlyRow: { minHeight: ScreenMetrics.screenHeight / 4 },
  cell: { width: `${100 / COLUMNS}%`, padding: 1 },
  footer: { alignItems: "center", justifyContent: "center", height: normalizePixel(100) },
  more: {
    justifyContent: "center",
    height: normalizePixel(30),
    paddingHorizontal: normalizePixel(16),
    borderWidth: 1,
    borderRadius: normalizePixel(15),
    borderColor: colors.COLOR_ZARNEL_APRICOT,
    backgroundColor: colors.COLOR_WHITE,
  },
});
