/*
 * Lists the member's own communities page by page, with a header button that leads to the managing
 * screen. `useOwnCommunities` supplies the list state, which is passed whole to `PagedList`, and a
 * tap on a tile opens that community's home. Nothing can be selected here, so the tiles get no
 * `selected` and act as buttons.
 */
import { StyleSheet } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { PagedList } from "@/components/lists/PagedList";
import { SkeletonTile } from "@/components/skeleton/SkeletonTile";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { MembershipTile } from "./MembershipTile";
import { useOwnCommunities } from "./useOwnCommunities";

const TILE_SIZE = 90;

/**
 * Defined outside the component so that its identity never changes; a new function on each render
 * would defeat the memo in `MembershipTile`.
 */
const openHome = (cmntInfo: CommunityInfoBean) =>
  NavigationService.push("CommunityHome", { cmntInfo, logo: cmntInfo.logo });

export function OwnCommunityList() {
  const list = useOwnCommunities();
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("My Community")}
      goBack={NavigationService.goBack}
      sideContainer={styles.side}
      rightContent={
        <HeaderTextButton
          title={translate("Manage")}
          onPress={() => NavigationService.navigate("ManageCommunity")}
        />
      }
    >
      <PagedList
        testID="own-communities"
        list={list}
        numColumns={3}
        renderItem={(community) => (
          <MembershipTile community={community} iconSize={TILE_SIZE} onPress={openHome} />
        )}
        skeleton={<SkeletonTile size={TILE_SIZE} />}
        empty={translate("My Community is empty")}
        initialNumToRender={2}
        maxToRenderPerBatch={3}
        windowSize={7}
        showsVerticalScrollIndicator={false}
        columnWrapperStyle={styles.row}
        contentContainerStyle={styles.grid}
      />
    </ScreenContainer>
  );
}

/**
 * A full row takes 368 design units before borders: three tiles of 90, their side margins of 5,
 * two gaps of 14 and the grid's padding of 20 on both sides.
 */
const styles = StyleSheet.create({
  side: { minWidth: normalizePixel(100) },
  grid: { paddingHorizontal: normalizePixel(20), paddingTop: normalizePixel(12) },
  row: { gap: normalizePixel(14) },
});
